import type { ComponentType } from "react";
import type { Order } from "@/core/data/models/order";
import type { TextKey } from "@/packages/localization/localization";
import type { Role } from "./timeline";

/** The step is open, done, gone wrong, or still to come. */
export type TimelineTileStatus = "created" | "finished" | "failed" | "future";

export interface StepPartProps {
  order: Order;
  /** The one of the two who looks at the step. */
  role: Role;
}

/** What a step says and offers. In its texts {0} is the other person's name, unless there are `args`. */
export interface StepLook {
  readonly status: TimelineTileStatus;
  readonly title: TextKey;
  readonly text: TextKey;
  readonly args?: readonly (string | number | undefined)[];
  /** The text stands in the box of a warning. */
  readonly isWarning?: boolean;
  readonly Notice?: ComponentType<StepPartProps>;
  /** What happens when the time of the step is over. The time itself follows. */
  readonly deadline?: TextKey;
  readonly Actions?: ComponentType<StepPartProps>;
}

/** A step looks the same for every order, or as this one makes it. */
export type StepLooks<Name extends string> = Readonly<
  Record<Name, StepLook | ((order: Order) => StepLook)>
>;

/** Makes the look of a step that differs when the two meet. */
export const unlessMeeting = (look: StepLook, meeting: Partial<StepLook>) => (order: Order) =>
  order.isMeeting ? { ...look, ...meeting } : look;

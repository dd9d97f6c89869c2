import type { ListingStatus } from "@/core/data/models/listing_status";
import type { Product } from "@/core/data/models/product";
import { Value } from "@/packages/equality/value";
import { rowFor } from "@/packages/record/word";

/** Says why a listing isn't plainly on sale. */
export abstract class UpdateInactiveAdState extends Value {}
export class ActiveAdState extends UpdateInactiveAdState {}
export class PendingProductState extends UpdateInactiveAdState {}
export class FrozenState extends UpdateInactiveAdState {}

export class RenewProductState extends UpdateInactiveAdState {
  /** The whole days until the listing expires, undefined once it has. */
  constructor(readonly days?: number) {
    super();
  }
}

/** The moderators want something changed. */
export class EditProductRequiredState extends UpdateInactiveAdState {
  constructor(
    readonly reason: string,
    readonly reasonLabel: string,
    readonly comment: string,
    readonly resolution?: string,
  ) {
    super();
  }
}

interface Progress {
  readonly isLoading?: boolean;
  /** Set when others see the listing from now on. */
  readonly isDone?: boolean;
}

/** The owner hid the listing. */
export class HiddenState extends UpdateInactiveAdState {
  readonly isLoading: boolean;
  readonly published: boolean;

  constructor({ isLoading = false, isDone = false }: Progress = {}) {
    super();
    this.isLoading = isLoading;
    this.published = isDone;
  }
}

/** The moderators moved the listing to another category. */
export class AcceptAdminActionState extends UpdateInactiveAdState {
  readonly isLoading: boolean;
  readonly accepted: boolean;

  constructor(
    readonly categoryPath: string,
    { isLoading = false, isDone = false }: Progress = {},
  ) {
    super();
    this.isLoading = isLoading;
    this.accepted = isDone;
  }
}

const noticeByStatus: Readonly<Record<ListingStatus, UpdateInactiveAdState | undefined>> = {
  published: new ActiveAdState(),
  pending: new PendingProductState(),
  hidden: new HiddenState(),
  frozen: new FrozenState(),
  // Listings with one of these statuses have a reason, or can be renewed, or are gone.
  paused: undefined,
  expired: undefined,
  sold: undefined,
};

const day = 24 * 60 * 60 * 1000;

/** Gives undefined for a status that has no notice: then the one before stays. */
export function noticeFor(product: Product, now = Date.now()): UpdateInactiveAdState | undefined {
  const { statusDetails, eligibleForExtension, expiresAt, category } = product;
  const { status, reason, reasonLabel = "", comment = "", resolution } = statusDetails ?? {};
  if (reason === "incorrect_category") return new AcceptAdminActionState(category?.path ?? "");
  if (reason) return new EditProductRequiredState(reason, reasonLabel, comment, resolution);
  if (eligibleForExtension) {
    const left = expiresAt ? expiresAt.getTime() - now : 0;
    const hasExpired = status === "expired" || left < 0;
    return new RenewProductState(hasExpired ? undefined : Math.trunc(left / day));
  }
  return rowFor(status, noticeByStatus);
}

/*
 * Holds what the buyer sees around a meeting in person: a note that a phone is needed, a way to
 * call the meeting off beforehand, and the inspection with its countdown. Requests go through the
 * shared MeetInPersonCubit, whose running flags drive the loading state of the buttons. During the
 * meeting, a local flag switches the view from inspecting to a warning once time is up.
 */
import { useState } from "react";
import { confirm } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { lookupPlural } from "@/packages/localization/localization";
import { ActionButton, RejectButton } from "@/packages/zarnel_ui/buttons/action_buttons";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { showZarnelDialog } from "@/packages/zarnel_ui/overlays/show_overlay";
import type { StepPartProps } from "../timeline/step_look";
import { MeetInPersonClaimDialog } from "./meet_in_person_claim_dialog";
import { MeetInPersonCubit } from "./meet_in_person_cubit";
import { isTimeUp, MeetingCountdown, meetingMinutes } from "./meeting_countdown";

export const BuyerNeedsPhone = () => (
  <ZarnelCard.info text={t("order_mip_must_have_phones_buyer")} />
);

/** The two haven't met yet. */
export function BuyerMeetingAhead() {
  const meeting = useBloc(MeetInPersonCubit);
  const { isRejecting } = useBlocState(meeting);
  // A function, so that the texts are looked up at the press, in the language then in use.
  const question = () => ({
    content: t("order_reject_shipment_request_confirmation_buyer"),
    confirmLabel: t("yes"),
    cancelLabel: t("no"),
  });
  // The cubit's method can be handed over bare because it is an arrow function held in a field and
  // keeps its own this.
  return (
    <RejectButton
      label={t("order_cancel_transaction")}
      isLoading={isRejecting}
      onPress={() => void confirm(question(), meeting.rejectMeetInPerson)}
    />
  );
}

/** The buyer looks at the thing while there is time. */
export function BuyerMeeting({ order }: StepPartProps) {
  // The claim dialog sends its answer through this same cubit, so the button behind it shows
  // either answer as loading.
  const { isAcceptingItem, isRejectingItem } = useBlocState(MeetInPersonCubit);
  // The order gives only the starting value, for a page opened after the time ran out. From then
  // on the countdown's onOver makes the switch.
  const [isOver, setIsOver] = useState(isTimeUp(order));
  // May be undefined, and then the tip that names the minutes is left out.
  const minutes = meetingMinutes(order);
  const inspect = () =>
    showZarnelDialog(() => <MeetInPersonClaimDialog sellerName={order.seller.name} />);
  return (
    <>
      {!isOver && minutes !== undefined && (
        <ZarnelCard.info
          text={t("order_mip_shipment_started_buyer_tip", {
            args: [lookupPlural("date_minutes", minutes)],
          })}
        />
      )}
      <MeetingCountdown order={order} isOver={isOver} onOver={() => setIsOver(true)} />
      {isOver ? (
        <ZarnelCard.warning text={t("order_mip_renew_time_buyer_tip")} />
      ) : (
        <ActionButton
          label={t("inspect_item")}
          isLoading={isAcceptingItem || isRejectingItem}
          onPress={inspect}
        />
      )}
    </>
  );
}

import { useRef, useState } from "react";
import { confirm } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ActionButton, RejectButton } from "@/packages/zarnel_ui/buttons/action_buttons";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { refusalQuestion } from "../parcel/ship_buttons";
import type { StepPartProps } from "../timeline/step_look";
import type { Countdown } from "./countdown_timer";
import { MeetInPersonCubit } from "./meet_in_person_cubit";
import { isTimeUp, MeetingCountdown, meetingMinutes } from "./meeting_countdown";

export const BothNeedPhones = () => <ZarnelCard.info text={t("order_mip_must_have_phones")} />;

export function SellerMeetingAhead() {
  const meeting = useBloc(MeetInPersonCubit);
  const { isRejecting, isStartingMeeting } = useBlocState(meeting);
  const question = () => ({
    title: t("order_mip_about_to_start_dialog.title"),
    content: t("order_mip_about_to_start_dialog.body"),
    confirmLabel: t("order_mip_about_to_start_dialog.cta.main"),
  });
  const start = () => void confirm(question(), meeting.startMeetInPerson);
  const cancel = () => void confirm(refusalQuestion(), meeting.cancelMeetInPerson);
  return (
    <>
      <ActionButton
        label={t("order_mip_meet_in_person_in_progress")}
        isLoading={isStartingMeeting}
        onPress={isRejecting ? undefined : start}
      />
      <RejectButton
        label={t("order_cancel_transaction")}
        isLoading={isRejecting}
        onPress={isStartingMeeting ? undefined : cancel}
      />
    </>
  );
}

/** The buyer looks at the thing; when time is up, the seller may give more of it. */
export function SellerMeeting({ order }: StepPartProps) {
  const meeting = useBloc(MeetInPersonCubit);
  const { isStartingMeeting } = useBlocState(meeting);
  const countdown = useRef<Countdown>(null);
  const minutes = meetingMinutes(order);
  const [isOver, setIsOver] = useState(isTimeUp(order));
  useBlocListener(meeting, (_, { isMeetingRestarted }) => {
    if (!isMeetingRestarted) return;
    if (minutes !== undefined) countdown.current?.restart(minutes * 60);
    setIsOver(false);
  });
  const question = () => ({
    title: t("order_mip_about_to_restart_dialog.title"),
    content: t("order_mip_about_to_restart_dialog.body"),
    confirmLabel: t("order_mip_about_to_restart_dialog.cta.main"),
  });
  return (
    <>
      {!isOver && <ZarnelCard.warning text={t("order_mip_shipment_started_seller_tip")} />}
      <MeetingCountdown
        ref={countdown}
        order={order}
        isOver={isOver}
        onOver={() => setIsOver(true)}
      />
      {isOver && <ZarnelCard.warning text={t("order_mip_renew_time_seller_tip")} />}
      {(isOver || minutes === undefined) && (
        <ActionButton
          label={t("renew_time")}
          isLoading={isStartingMeeting}
          onPress={() => void confirm(question(), meeting.restartMeetInPerson)}
        />
      )}
    </>
  );
}

/*
 * Asks the buyer to approve or reject the item after reading an explanation. The answer goes
 * through the MeetInPersonCubit that the meeting view behind it uses too, and the dialog then
 * waits for the outcome in that cubit's state. Any outcome closes it, but only an accepted or
 * rejected item brings a message from here.
 */
import { tell } from "@/app/common/dialogs";
import { t, tHtml } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { ZarnelOutlinedButton } from "@/packages/zarnel_ui/buttons/zarnel_outlined_button";
import { ZHtml } from "@/packages/zarnel_ui/html/z_html";
import { useCloseOverlay, useKeptOpen } from "@/packages/zarnel_ui/overlays/close_overlay";
import { ReadFirstDialog } from "../read_first_dialog";
import { MeetInPersonCubit } from "./meet_in_person_cubit";

/** The buyer has seen the thing and decides. */
export function MeetInPersonClaimDialog({ sellerName }: { sellerName: string }) {
  const meeting = useBloc(MeetInPersonCubit);
  const { isAcceptingItem, isRejectingItem } = useBlocState(meeting);
  // Either running answer locks both buttons, so the buyer can't approve and reject at once. Only
  // the button that was pressed shows the loading sign.
  const isDeciding = isAcceptingItem || isRejectingItem;
  const close = useCloseOverlay();
  useKeptOpen(isDeciding);
  useBlocListener(meeting, (_, { error, isItemAccepted, isItemRejected }) => {
    // Closing comes before the message, so that the message follows the dialog instead of lying
    // over it. After an error the dialog closes as well and doesn't report it itself; the cubit
    // has the order refreshed in that case, since the answer may have arrived after all.
    if (error || isItemAccepted || isItemRejected) close();
    if (isItemAccepted) {
      tell(
        t("order_mip_buyer_accepted_item_title"),
        t("order_mip_buyer_accepted_item", { args: [sellerName] }),
      );
    }
    if (isItemRejected) {
      tell(t("order_mip_buyer_rejected_item_title"), t("order_mip_buyer_rejected_item"));
    }
  });
  // Both buttons stay disabled until hasRead is true, so neither answer can be given before the
  // explanation counts as read.
  return (
    <ReadFirstDialog
      title={t("review_item")}
      actions={(hasRead) => [
        <ZarnelOutlinedButton
          key="reject"
          isSmall
          label={t("reject")}
          isDisabled={!hasRead || isDeciding}
          isLoading={isRejectingItem}
          onPress={meeting.rejectMeetInPersonItem}
        />,
        <ZarnelActionButton
          key="approve"
          isSmall
          label={t("approve")}
          isDisabled={!hasRead || isDeciding}
          isLoading={isAcceptingItem}
          onPress={meeting.acceptMeetInPersonItem}
        />,
      ]}
    >
      <ZHtml html={tHtml("mip_review_parcel_explanation", { args: [sellerName] })} />
    </ReadFirstDialog>
  );
}

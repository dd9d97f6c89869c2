/*
 * Gives the seller the buttons to accept or reject an order request, and a notice about shipping
 * instead of meeting. Accepting may first lead through the creation of a payment profile and then
 * asks for confirmation; rejecting opens a sheet. Both end in an event for OrderBloc, which owns
 * the order, so nothing is changed here directly.
 */
import { confirm } from "@/app/common/dialogs";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import {
  PaymentProfileCubit,
  PaymentProfileSuccess,
} from "@/app/payment/profile/payment_profile_cubit";
import { push } from "@/app/routing/app_router";
import { useBloc } from "@/packages/bloc/provide";
import { ActionButton, RejectButton } from "@/packages/zarnel_ui/buttons/action_buttons";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { OrderBloc } from "../order_bloc";
import { AcceptOrderRequest, RefreshOrder } from "../order_event";
import { OrderSuccess } from "../order_state";
import type { StepPartProps } from "../timeline/step_look";
import { RequestOrderRequestRejectionPage } from "./request_order_request_rejection_page";

export function OrderRequestButtons({ order }: StepPartProps) {
  const bloc = useBloc(OrderBloc);
  const profile = useBloc(PaymentProfileCubit);
  const isMip = order.isMeeting;

  const accept = async () => {
    const { state } = profile;
    // A profile that is still loading or has failed to load counts as not known, just like an
    // incomplete one, and leads to the creation page.
    const isKnown = state instanceof PaymentProfileSuccess && state.paymentProfile.isComplete;
    if (!isKnown) {
      const isComplete = await push("/payment_profile_creation", {
        isMinimumDetailsRequired: false,
        paymentProfileTip: "payment_profile_tip_shipment_request",
      }).result;
      if (isComplete === true) void profile.refreshPaymentProfile();
      // The bloc is read again because the order may have moved on while the other page was open;
      // the order from the props is the one from when the button was pressed. If the status
      // differs, or the order is just being loaded, the question isn't asked.
      const { state: now } = bloc;
      const isStillOpen = now instanceof OrderSuccess && now.order.status === order.status;
      if (isComplete !== true || !isStillOpen) return;
    }
    // An order without a courier shows "-" in place of the name.
    const question = isMip
      ? {
          title: t("mip_transaction_acceptance_dialog.title"),
          content: t("mip_transaction_acceptance_dialog.body"),
          confirmLabel: t("mip_transaction_acceptance_dialog.cta.main"),
        }
      : {
          title: t("transaction_acceptance_dialog.title"),
          content: t("transaction_acceptance_dialog.body", { args: [order.courier?.name ?? "-"] }),
          confirmLabel: t("transaction_acceptance_dialog.cta.main"),
        };
    await confirm(question, () => bloc.add(new AcceptOrderRequest()));
  };
  const reject = async () => {
    await RequestOrderRequestRejectionPage.showBottomSheet({ orderId: order.id, isMip });
    // Runs however the sheet was closed, so a cancelled rejection also loads the order anew.
    bloc.add(new RefreshOrder());
  };
  return (
    <>
      <ActionButton label={t("order_accept_transaction")} onPress={() => void accept()} />
      <RejectButton label={t("order_reject_shipment_request")} onPress={() => void reject()} />
    </>
  );
}

/** A seller who would rather send the thing learns how. */
export function ShipInsteadNotice() {
  // The link sits inside the text so that it continues the sentence. The explicit space before it
  // is needed, as JSX drops the whitespace around a line break.
  const open = () => openArticle(Links.mipToShipmentInstructions);
  return (
    <ZarnelCard.info
      text={
        <ZText>
          {t("seller_timeline_order_requested.body")}{" "}
          <LinkTextSpan
            text={t("seller_timeline_order_requested.link")}
            textDecoration="none"
            onTap={open}
          />
        </ZText>
      }
    />
  );
}

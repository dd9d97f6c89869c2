import { tell } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import { EscrowAction } from "@/core/data/models/escrow_action";
import type { ConversationState } from "./conversation_state";

export function openEscrowAction({ conversation, activeOrderId }: ConversationState): void {
  const { escrowAction, itemBundle, otherSubscribers } = conversation;
  switch (escrowAction) {
    case EscrowAction.seeOrder:
    case EscrowAction.pay:
      if (activeOrderId) push("/order", { orderId: activeOrderId });
      break;
    case EscrowAction.buy:
      push("/buy_it_now", { adId: itemBundle.featuredItem.id });
      break;
    case EscrowAction.sell: {
      const [buyer] = otherSubscribers;
      if (buyer) push("/request_payment", { buyerId: buyer.id, itemBundleId: itemBundle.id });
      break;
    }
    case EscrowAction.askSeller:
      tell(
        t("ad_currently_hidden_dialog.title"),
        t("ad_currently_hidden_dialog.body"),
        t("ad_currently_hidden_dialog.cta.main"),
      );
  }
}

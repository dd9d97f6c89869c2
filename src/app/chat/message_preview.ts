import { DateTimeHelper } from "@/app/common/date_time_helper";
import { t } from "@/app/common/t";
import type { Conversation } from "@/core/data/models/conversation";
import type { Message } from "@/core/data/models/message";
import { MessageType } from "@/core/data/models/message_type";
import { type Language, lookupPlural, type TextKey } from "@/packages/localization/localization";
import { icons } from "@/packages/zarnel_ui/icons";
import {
  zarnelColorsPalette as colors,
  grey,
  withOpacity,
} from "@/packages/zarnel_ui/tokens/colors";
import { amountText } from "./amount_text";

/** A message in one line: a text, or an icon with the amount that it is about. */
export interface MessagePreview {
  readonly text?: string;
  readonly icon?: number;
  readonly color?: string;
  /** What it is about, said before the text where nobody sees the icon. */
  readonly label?: string;
}

/** What a step of a purchase says. */
const sentences: Partial<Record<MessageType, TextKey>> = {
  unsupported: "unsupported_message_type",
  shipment_request: "paid_and_awaits_shipment",
  order_requested: "order_requested_chat_message",
  shipment_delivered: "parcel_delivered_and_awaits_review_from_buyer",
  refund_request: "rejected_parcel_requesting_refund",
  return_shipment_request: "accepted_refund_request_awaits_return_shipment",
  return_shipment_delivered: "return_parcel_delivered_and_awaits_review_from_seller",
  user_review_request: "end_of_transaction_time_for_review_between_buyer_seller",
  meeting_created: "paid_and_waits_to_meet",
  meeting_created_by_buyer: "paid_and_waits_to_meet",
  meeting_created_by_seller: "accepted_transaction_and_waits_to_meet",
  meeting_rejected_by_buyer: "cancelled_transaction",
  meeting_cancelled_by_seller: "cancelled_transaction",
  meeting_started: "meeting_in_progress_seller_chat",
  meeting_item_approved: "mip_item_approved_chat",
  meeting_item_rejected: "mip_item_rejected_chat",
  meeting_disputed_by_seller: "mip_disputed_chat",
  meeting_disputed_by_buyer: "mip_disputed_chat",
};

/** What can become of an offer. */
const outcomes: Partial<Record<MessageType, TextKey>> = {
  bid_accepted: "bid_accepted_text",
  bid_rejected: "bid_rejected_text",
  bid_cancelled: "bid_cancelled_text",
  bid_expired: "bid_expired_text",
};
const accepted = { icon: icons.offerAccepted, color: grey.main };
const over = { icon: icons.cross, color: colors.error };

export function previewOf(
  conversation: Conversation,
  message: Message,
  language: Language,
): MessagePreview | undefined {
  const sentence = sentences[message.type];
  if (sentence) return { text: t(sentence) };
  const outcome = outcomes[message.type];
  if (outcome) {
    const look = message.type === MessageType.bidAccepted ? accepted : over;
    return { ...look, label: t(outcome), text: amountText(message.bidBody.amount) };
  }
  switch (message.type) {
    case MessageType.text:
      return { text: conversation.lastMessagePreview(language) };
    case MessageType.bid:
    case MessageType.bidCounteroffer: {
      const { amount, isCounteroffer, itemBundle } = message.bidBody;
      const madeOffer = isCounteroffer ? "counteroffers_for_ads" : "offers_for_ads";
      return { label: lookupPlural(madeOffer, itemBundle.itemsCount), text: amountText(amount) };
    }
    case MessageType.image:
      return { icon: icons.picture, color: grey[500], label: t("photo") };
    case MessageType.video:
      return { icon: icons.video, color: grey[500], label: t("video") };
    case MessageType.adPhoneRevealed: {
      const color = withOpacity(grey.main, 0.8);
      return { icon: icons.phone, color, label: t("revealed_your_phone_number") };
    }
    case MessageType.paymentRequest: {
      const text = amountText(message.paymentRequestBody.amount);
      return { label: t("payment_request_offer.desc"), text };
    }
    case MessageType.autoResponseVacationMode: {
      const end = DateTimeHelper.formatToDateMonthOnly(message.vacationMsgBody.expiresAt, language);
      return { text: t("vacation_mode.auto_response_message", { args: [end] }) };
    }
    default:
      return undefined; // remarks and notices
  }
}

import { DateTimeHelper } from "@/app/common/date_time_helper";
import { t } from "@/app/common/t";
import type { Conversation } from "@/core/data/models/conversation";
import type { Message } from "@/core/data/models/message";
import {
  isOfferOutcome,
  isOrderStep,
  MessageType,
  type OfferOutcomeType,
  type OrderStepType,
} from "@/core/data/models/message_type";
import { type Language, lookupPlural } from "@/packages/localization/localization";
import { icons } from "@/packages/zarnel_ui/icons";
import { grey, withOpacity } from "@/packages/zarnel_ui/tokens/colors";
import { amountText } from "./amount_text";
import { offerOutcomes } from "./offer_outcomes";
import { orderSteps } from "./order_steps";

/** A message in one line is a text, or an icon with the amount that it is about. */
export interface MessagePreview {
  readonly text?: string;
  readonly icon?: number;
  readonly color?: string;
  /** Read out before the text to those who don't see the icon. */
  readonly label?: string;
}

type Preview = (
  message: Message,
  language: Language,
  conversation: Conversation,
) => MessagePreview | undefined;

const offer: Preview = ({ bidBody: { amount, isCounteroffer, itemBundle } }) => {
  const madeOffer = isCounteroffer ? "counteroffers_for_ads" : "offers_for_ads";
  return { label: lookupPlural(madeOffer, itemBundle.itemsCount), text: amountText(amount) };
};

/** Remarks and notices say nothing in one line. */
const nothing: Preview = () => undefined;

const previews: Readonly<Record<Exclude<MessageType, OrderStepType | OfferOutcomeType>, Preview>> =
  {
    [MessageType.text]: (_, language, conversation) => ({
      text: conversation.lastMessagePreview(language),
    }),
    [MessageType.image]: () => ({ icon: icons.picture, color: grey[500], label: t("photo") }),
    [MessageType.video]: () => ({ icon: icons.video, color: grey[500], label: t("video") }),
    [MessageType.bid]: offer,
    [MessageType.bidCounteroffer]: offer,
    [MessageType.adPhoneRevealed]: () => ({
      icon: icons.phone,
      color: withOpacity(grey.main, 0.8),
      label: t("revealed_your_phone_number"),
    }),
    [MessageType.autoResponseVacationMode]: ({ vacationMsgBody }, language) => {
      const end = DateTimeHelper.formatToDateMonthOnly(vacationMsgBody.expiresAt, language);
      return { text: t("vacation_mode.auto_response_message", { args: [end] }) };
    },
    [MessageType.unsupported]: () => ({ text: t("unsupported_message_type") }),
    [MessageType.annotation]: nothing,
    [MessageType.beginningOfConversation]: nothing,
    [MessageType.transactionSafetyNotice]: nothing,
    [MessageType.transportationRequestNotice]: nothing,
    [MessageType.greetingMessage]: nothing,
    [MessageType.freeEscrowNotice]: nothing,
    [MessageType.escrowLottery]: nothing,
  };

export function previewOf(
  conversation: Conversation,
  message: Message,
  language: Language,
): MessagePreview | undefined {
  const { type } = message;
  if (isOrderStep(type)) {
    const text = t(orderSteps[type].text);
    if (type !== MessageType.paymentRequest) return { text };
    return { label: text, text: amountText(message.paymentRequestBody.amount) };
  }
  if (isOfferOutcome(type)) {
    const { text, ...look } = offerOutcomes[type];
    return { ...look, label: t(text), text: amountText(message.bidBody.amount) };
  }
  return previews[type](message, language, conversation);
}

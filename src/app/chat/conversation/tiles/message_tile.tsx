import type { FunctionComponent } from "react";
import { StyleSheet, View } from "react-native";
import { EscrowLotteryMessageTile } from "@/app/campaigns/escrow_lottery_boxes";
import type { Message } from "@/core/data/models/message";
import { MessageType } from "@/core/data/models/message_type";
import { BidOutcomeBody } from "./bid_outcome_body";
import { BidResponseBody } from "./bid_response_body";
import { FreeEscrowBanner } from "./free_escrow_banner";
import { ImageResponseBody } from "./image_response_body";
import {
  AdPhoneRevealedNotice,
  AnnotationMessage,
  AutoResponseVacationModeMessage,
  BeginningOfConversation,
  SafeTransactionNotice,
  UnsupportedResponseBody,
  UserGreetingMessage,
} from "./notices";
import { OrderStepBody } from "./order_step_body";
import { orderSteps } from "./order_steps";
import { SystemResponse } from "./system_response";
import { TextResponseBody } from "./text_response_body";
import { UserResponse } from "./user_response";
import { VideoResponseBody } from "./video_response_body";

type Body = FunctionComponent<{ message: Message }>;

/** What one of the two says, in a bubble. */
const responses: Partial<Record<MessageType, Body>> = {
  [MessageType.text]: TextResponseBody,
  [MessageType.image]: ImageResponseBody,
  [MessageType.video]: VideoResponseBody,
  [MessageType.bid]: BidResponseBody,
  [MessageType.bidCounteroffer]: BidResponseBody,
  [MessageType.bidAccepted]: BidOutcomeBody,
  [MessageType.bidRejected]: BidOutcomeBody,
  [MessageType.bidCancelled]: BidOutcomeBody,
  [MessageType.bidExpired]: BidOutcomeBody,
  [MessageType.greetingMessage]: UserGreetingMessage,
  [MessageType.adPhoneRevealed]: AdPhoneRevealedNotice,
  [MessageType.autoResponseVacationMode]: AutoResponseVacationModeMessage,
};

/** What the marketplace says, over the whole width. */
const notices: Partial<Record<MessageType, Body>> = {
  [MessageType.transactionSafetyNotice]: SafeTransactionNotice,
  [MessageType.freeEscrowNotice]: FreeEscrowBanner,
  [MessageType.annotation]: AnnotationMessage,
};

/** What needs no frame. */
const bare: Partial<Record<MessageType, Body>> = {
  [MessageType.beginningOfConversation]: BeginningOfConversation,
  [MessageType.transportationRequestNotice]: () => null,
  [MessageType.escrowLottery]: EscrowLotteryMessageTile,
};

/** One row of a conversation. */
export function MessageTile({ message }: { message: Message }) {
  return <View style={styles.tile}>{display(message)}</View>;
}

function display(message: Message) {
  const { type } = message;
  const Notice = notices[type];
  if (Notice) {
    return (
      <SystemResponse>
        <Notice message={message} />
      </SystemResponse>
    );
  }
  const Bare = bare[type];
  if (Bare) return <Bare message={message} />;
  const Response = responses[type] ?? (orderSteps[type] ? OrderStepBody : UnsupportedResponseBody);
  return (
    <UserResponse message={message}>
      <Response message={message} />
    </UserResponse>
  );
}

const styles = StyleSheet.create({ tile: { padding: 8 } });

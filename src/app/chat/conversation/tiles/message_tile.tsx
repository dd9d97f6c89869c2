import type { ComponentType, ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { EscrowLotteryMessageTile } from "@/app/campaigns/escrow_lottery_boxes";
import type { Message } from "@/core/data/models/message";
import { isOrderStep, MessageType, type OrderStepType } from "@/core/data/models/message_type";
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
import { SystemResponse } from "./system_response";
import { TextResponseBody } from "./text_response_body";
import { UserResponse } from "./user_response";
import { VideoResponseBody } from "./video_response_body";

interface Tile {
  readonly Frame: ComponentType<{ message: Message; children: ReactNode }>;
  readonly Body: ComponentType<{ message: Message }>;
}

/** One of the two says this, in a bubble. */
const said = (Body: Tile["Body"]): Tile => ({ Frame: UserResponse, Body });
/** The marketplace says this, over the whole width. */
const notice = (Body: Tile["Body"]): Tile => ({ Frame: SystemResponse, Body });
/** This needs no frame. */
const bare = (Body: Tile["Body"]): Tile => ({ Frame: ({ children }) => children, Body });

const orderStep = said(OrderStepBody);

const tiles: Readonly<Record<Exclude<MessageType, OrderStepType>, Tile>> = {
  [MessageType.text]: said(TextResponseBody),
  [MessageType.image]: said(ImageResponseBody),
  [MessageType.video]: said(VideoResponseBody),
  [MessageType.bid]: said(BidResponseBody),
  [MessageType.bidCounteroffer]: said(BidResponseBody),
  [MessageType.bidAccepted]: said(BidOutcomeBody),
  [MessageType.bidRejected]: said(BidOutcomeBody),
  [MessageType.bidCancelled]: said(BidOutcomeBody),
  [MessageType.bidExpired]: said(BidOutcomeBody),
  [MessageType.greetingMessage]: said(UserGreetingMessage),
  [MessageType.adPhoneRevealed]: said(AdPhoneRevealedNotice),
  [MessageType.autoResponseVacationMode]: said(AutoResponseVacationModeMessage),
  [MessageType.unsupported]: said(UnsupportedResponseBody),
  [MessageType.transactionSafetyNotice]: notice(SafeTransactionNotice),
  [MessageType.freeEscrowNotice]: notice(FreeEscrowBanner),
  [MessageType.annotation]: notice(AnnotationMessage),
  [MessageType.beginningOfConversation]: bare(BeginningOfConversation),
  [MessageType.transportationRequestNotice]: bare(() => null),
  [MessageType.escrowLottery]: bare(EscrowLotteryMessageTile),
};

export function MessageTile({ message }: { message: Message }) {
  const { type } = message;
  const { Frame, Body } = isOrderStep(type) ? orderStep : tiles[type];
  return (
    <View style={styles.tile}>
      <Frame message={message}>
        <Body message={message} />
      </Frame>
    </View>
  );
}

const styles = StyleSheet.create({ tile: { padding: 8 } });

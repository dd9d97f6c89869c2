import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { EscrowAction } from "@/core/data/models/escrow_action";
import type { Message } from "@/core/data/models/message";
import { MessageType } from "@/core/data/models/message_type";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { amountText } from "../../amount_text";
import { ChatEscrowActionButton } from "../chat_escrow_action_button";
import { ConversationBloc } from "../conversation_bloc";
import { useSenderName } from "../participants";

const over = { icon: icons.cross, size: 18, color: colors.error } as const;

/** What can become of an offer. */
const outcomes = {
  [MessageType.bidAccepted]: {
    text: "bid_accepted_text",
    icon: icons.offerAccepted,
    size: 14,
    color: grey.main,
  },
  [MessageType.bidRejected]: { ...over, text: "bid_rejected_text" },
  [MessageType.bidCancelled]: { ...over, text: "bid_cancelled_text" },
  [MessageType.bidExpired]: { ...over, text: "bid_expired_text" },
} as const;

/** How an offer ended; after an accepted one, how to go on. */
export function BidOutcomeBody({ message }: { message: Message }) {
  const { text, ...icon } = outcomes[message.type as keyof typeof outcomes];
  const name = useSenderName(message);
  return (
    <View style={styles.column}>
      <View style={styles.row}>
        <ZIcon {...icon} style={styles.icon} />
        <ZText style={styles.text}>
          <ZText style={styles.bold}>{name}</ZText>: {t(text)}{" "}
          <ZText style={styles.bold}>{amountText(message.bidBody.amount)}</ZText>
          {message.type === MessageType.bidAccepted && <NextStep />}
        </ZText>
      </View>
      {message.type === MessageType.bidAccepted && <NextStepButton />}
    </View>
  );
}

/** Where several things change hands, it takes more than the listing's own button. */
function NextStep() {
  const isSeller = useBlocState(ConversationBloc, (state) => state.isSeller);
  const { itemsCount } = useBlocState(ConversationBloc, (state) => state.conversation.itemBundle);
  if (itemsCount < 2) return null;
  return `\n\n${t(isSeller ? "start_transaction_seller" : "start_transaction_buyer")}`;
}

function NextStepButton() {
  const action = useBlocState(ConversationBloc, (state) => state.conversation.escrowAction);
  if (action === EscrowAction.pay || action === EscrowAction.none) return null;
  return (
    <View style={styles.button}>
      <ChatEscrowActionButton />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 12 },
  // The icon stands beside the label.
  button: { minWidth: 230 },
  row: { flexDirection: "row", gap: 5 },
  icon: { marginTop: 2 },
  text: { flexShrink: 1 },
  bold: { fontWeight: "700" },
});

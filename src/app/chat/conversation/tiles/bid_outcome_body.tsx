import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { EscrowAction } from "@/core/data/models/escrow_action";
import type { Message } from "@/core/data/models/message";
import { isOfferOutcome, MessageType } from "@/core/data/models/message_type";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { amountText } from "../../amount_text";
import { offerOutcomes } from "../../offer_outcomes";
import { ChatEscrowActionButton } from "../chat_escrow_action_button";
import { ConversationBloc } from "../conversation_bloc";
import { useSenderName } from "../participants";

/** After an accepted offer it also tells how to go on. */
export function BidOutcomeBody({ message }: { message: Message }) {
  const name = useSenderName(message);
  if (!isOfferOutcome(message.type)) return null;
  const { text, icon, color } = offerOutcomes[message.type];
  const isAccepted = message.type === MessageType.bidAccepted;
  return (
    <View style={styles.column}>
      <View style={styles.row}>
        <ZIcon icon={icon} size={isAccepted ? 14 : 18} color={color} style={styles.icon} />
        <ZText style={styles.text}>
          <ZText style={styles.bold}>{name}</ZText>: {t(text)}{" "}
          <ZText style={styles.bold}>{amountText(message.bidBody.amount)}</ZText>
          {isAccepted && <NextStep />}
        </ZText>
      </View>
      {isAccepted && <NextStepButton />}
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
  // The width leaves room for the icon beside the label.
  button: { minWidth: 230 },
  row: { flexDirection: "row", gap: 5 },
  icon: { marginTop: 2 },
  text: { flexShrink: 1 },
  bold: { fontWeight: "700" },
});

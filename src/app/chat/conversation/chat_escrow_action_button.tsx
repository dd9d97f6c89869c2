import { t } from "@/app/common/t";
import { EscrowAction } from "@/core/data/models/escrow_action";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { ConversationBloc } from "./conversation_bloc";
import { openEscrowAction } from "./open_escrow_action";

const labels = {
  [EscrowAction.seeOrder]: "see_transaction",
  [EscrowAction.buy]: "buy_it_now",
  [EscrowAction.sell]: "start_transaction_cta",
  [EscrowAction.askSeller]: "buy_it_now",
  [EscrowAction.pay]: "pay_here",
} as const;

export function ChatEscrowActionButton() {
  const bloc = useBloc(ConversationBloc);
  const action = useBlocState(ConversationBloc, (state) => state.conversation.escrowAction);
  if (action === EscrowAction.none) return null;
  return (
    <ZarnelActionButton
      label={t(labels[action])}
      icon={icons.protectedPayment}
      isSmall
      onPress={() => openEscrowAction(bloc.state)}
    />
  );
}

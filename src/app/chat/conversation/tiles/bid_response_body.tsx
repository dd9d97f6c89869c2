import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import type { Message } from "@/core/data/models/message";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { lookupPlural } from "@/packages/localization/localization";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { ZarnelOutlinedButton } from "@/packages/zarnel_ui/buttons/zarnel_outlined_button";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { amountText } from "../../amount_text";
import { ConversationBloc } from "../conversation_bloc";
import { openEscrowAction } from "../open_escrow_action";
import { useSenderName } from "../participants";
import { type BidActionStatus, OfferActionsCubit } from "./offer_actions_cubit";
import { askAboutOffer, showCounterOffer } from "./offer_sheets";

export function BidResponseBody({ message }: { message: Message }) {
  const { id, amount, isCounteroffer, itemBundle, ...may } = message.bidBody;
  const isOver = useBlocState(ConversationBloc, (state) => state.closedOffers.has(id ?? ""));
  const name = useSenderName(message);
  const madeOffer = isCounteroffer ? "counteroffers_for_ads" : "offers_for_ads";
  return (
    <View>
      <ZText>
        <ZText style={styles.bold}>{name}</ZText>: {lookupPlural(madeOffer, itemBundle.itemsCount)}{" "}
        <ZText style={styles.bold}>{amountText(amount)}</ZText>
      </ZText>
      {id !== undefined && (
        <Provide
          all={[
            provide(OfferActionsCubit, (read) => new OfferActionsCubit(id, read(ConversationBloc))),
          ]}
        >
          <OfferActions
            userCanRespond={may.userCanRespond && !isOver}
            userCanCancel={may.userCanCancel && !isOver}
          />
        </Provide>
      )}
    </View>
  );
}

interface OfferActionsProps {
  userCanRespond: boolean;
  userCanCancel: boolean;
}

function OfferActions({ userCanRespond, userCanCancel }: OfferActionsProps) {
  const offer = useBloc(OfferActionsCubit);
  const conversation = useBloc(ConversationBloc);
  const offerStatus = useBlocState(OfferActionsCubit, (state) => state.offerStatus);
  useBlocListener(OfferActionsCubit, (_, { error, onBidAcceptedSuccess }) => {
    if (error) tellFailure(error);
    if (onBidAcceptedSuccess) openEscrowAction(conversation.state);
  });
  if (!userCanRespond && !userCanCancel) return null;
  const isRunning = (status: BidActionStatus) => offerStatus === status;
  return (
    <View style={styles.actions}>
      {userCanRespond && (
        <>
          <ZarnelActionButton
            isSmall
            label={t("accept")}
            isLoading={isRunning("acceptInProgress")}
            onPress={() => askAboutOffer(t("bid_accept_confirmation"), offer.acceptBid)}
          />
          <ZarnelOutlinedButton
            isSmall
            label={t("counteroffer")}
            isLoading={isRunning("counterOfferInProgress")}
            onPress={() => showCounterOffer(offer)}
          />
          <ZarnelOutlinedButton
            isSmall
            label={t("reject")}
            isLoading={isRunning("rejectInProgress")}
            onPress={() => askAboutOffer(t("bid_reject_confirmation"), offer.rejectBid)}
          />
        </>
      )}
      {userCanCancel && (
        <ZarnelOutlinedButton
          isSmall
          label={t("cancel")}
          isLoading={isRunning("cancelInProgress")}
          onPress={() => askAboutOffer(t("bid_cancel_confirmation"), offer.cancelBid)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bold: { fontWeight: "700" },
  actions: { gap: 6, marginTop: 12, minWidth: 200 },
});

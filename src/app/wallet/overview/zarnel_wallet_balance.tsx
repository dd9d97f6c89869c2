import { StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import type { Wallet } from "@/core/data/models/wallet";
import { useBloc } from "@/packages/bloc/provide";
import { ButtonRow } from "@/packages/zarnel_ui/buttons/button_row";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelOutlinedButton } from "@/packages/zarnel_ui/buttons/zarnel_outlined_button";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { WithdrawButton } from "../payouts/withdraw_button";
import { PaymentsProfileOverviewCubit } from "./payments_profile_overview_cubit";
import { ZarnelWalletBalanceCard } from "./zarnel_wallet_balance_card";

export function ZarnelWalletBalance({ wallet }: { wallet: Wallet }) {
  const { balance, withdrawalInProgress } = wallet;
  return (
    <View style={styles.balance}>
      <ZarnelWalletBalanceCard balance={balance.amountInEuroFormatted} />
      <ZText>
        {`${t("zarnel_wallet_overview")} `}
        <LinkTextSpan
          text={t("learn_more")}
          onTap={() => openArticle(Links.despositsAndWithdrawlsInfo)}
          style={styles.link}
        />
      </ZText>
      {withdrawalInProgress && <ZarnelCard.info text={t("withdrawal_order_in_progress")} />}
      <Actions wallet={wallet} />
    </View>
  );
}

function Actions({ wallet: { balance, withdrawalInProgress } }: { wallet: Wallet }) {
  const cubit = useBloc(PaymentsProfileOverviewCubit);
  const topUp = async () => {
    await push("/deposit_route").result;
    await cubit.refreshOverview({ transactionType: "deposits" });
  };
  return (
    <ButtonRow>
      <WithdrawButton
        hasBalance={balance.finalCost !== 0}
        isWithdrawalInProgress={withdrawalInProgress}
        onWithdrawFlowEnded={() => void cubit.refreshOverview({ transactionType: "withdrawals" })}
      />
      <ZarnelOutlinedButton label={t("deposit.deposit")} onPress={() => void topUp()} />
    </ButtonRow>
  );
}

const styles = StyleSheet.create({
  balance: { gap: 16, paddingHorizontal: 16, paddingVertical: 24 },
  link: { fontWeight: "700" },
});

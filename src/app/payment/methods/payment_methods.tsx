import { StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { AppConfigurationBloc } from "@/app/configuration/app_configuration_bloc";
import type { MoneyAmount } from "@/core/data/models/money_amount";
import { Provide, provide } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { LoadingLine } from "@/packages/zarnel_ui/loading_line";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { clientIdOf } from "./client_id";
import { PaymentMethodsController } from "./payment_methods_controller";
import { PaymentMethodsCubit } from "./payment_methods_cubit";
import { SelectPaymentMethod } from "./select_payment_method";
import { ZarnelWallet } from "./zarnel_wallet";

interface PaymentMethodsProps {
  /** The parts of the total, as the server has split it. */
  cardCovered: MoneyAmount;
  walletCovered: MoneyAmount;
  walletBalance: MoneyAmount;
  /** Off for people without a payment profile, who have no saved cards. */
  loadsSavedCards: boolean;
  /** While the page is paying, the choice stays as it is. */
  isLocked?: boolean;
}

/**
 * Lets the buyer choose how to pay. The page provides a `PaymentMethodsController` above it, which tells
 * the choice. Other amounts begin anew, with the same choice.
 */
export function PaymentMethods(props: PaymentMethodsProps) {
  const { cardCovered, walletCovered, loadsSavedCards, isLocked = false } = props;
  const create = provide(
    PaymentMethodsCubit,
    (read) =>
      new PaymentMethodsCubit({
        cardCovered,
        loadsSavedCards,
        controller: read(PaymentMethodsController),
        clientId: () => clientIdOf(read(AppConfigurationBloc)),
      }),
  );
  return (
    <View style={{ pointerEvents: isLocked ? "none" : "auto" }}>
      <Provide key={`${walletCovered.finalCost}-${cardCovered.finalCost}`} all={[create]}>
        <Choice {...props} />
      </Provide>
    </View>
  );
}

function Choice({ cardCovered, walletCovered, walletBalance }: PaymentMethodsProps) {
  const isLoading = useBlocState(PaymentMethodsCubit, (state) => state.isLoadInProgress);
  const isWalletEnough = cardCovered.finalCost === 0;

  useBlocListener(PaymentMethodsCubit, (_, { error, errorMessage }) => {
    if (error) tellFailure(error);
    if (errorMessage) ZarnelSnackbar.error(t(errorMessage));
  });

  if (isLoading) return <LoadingLine />;
  return (
    <View style={styles.choice}>
      {(isWalletEnough || walletCovered.finalCost !== 0) && (
        <ZarnelWallet balance={walletBalance} remainder={cardCovered} />
      )}
      {!isWalletEnough && (
        <>
          <SelectPaymentMethod />
          <DepositInfo />
        </>
      )}
    </View>
  );
}

function DepositInfo() {
  const learnMore = () => openArticle(Links.despositsAndWithdrawlsInfo);
  return (
    <View style={styles.deposit}>
      <ZText style={styles.bold}>{t("deposit_info.title")}</ZText>
      <ZText>
        {t("deposit_info.body")}{" "}
        <LinkTextSpan text={t("deposit_info.link")} onTap={learnMore} style={styles.link} />
      </ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  choice: { gap: 16 },
  deposit: { gap: 4 },
  bold: { fontWeight: "700" },
  link: { fontWeight: "600" },
});

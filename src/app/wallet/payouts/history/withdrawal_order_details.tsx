import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import type { WithdrawalOrderDetails } from "@/core/data/models/withdrawals";
import { Provide, provide } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { dateInWords, formatDate } from "@/packages/localization/format_date";
import { useCloseOverlay } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelBottomSheet } from "@/packages/zarnel_ui/overlays/zarnel_bottom_sheet";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { BankAccountNumbers } from "../../bank_accounts/bank_account_tile";
import { StatusLine } from "../../paged/status_line";
import { AmountRow } from "../amount_row";
import { WithdrawalOrderDetailsCubit } from "./withdrawal_order_details_cubit";
import { withdrawalLooks } from "./withdrawal_status";

/** Resolves when the sheet is closed. */
export function showWithdrawalOrderDetails(id: string): Promise<unknown> {
  const create = provide(WithdrawalOrderDetailsCubit, () => new WithdrawalOrderDetailsCubit(id));
  return showZarnelModalBottomSheet(
    () => (
      <ZarnelBottomSheet title={t("withdrawal_order_details.title", { args: [id] })}>
        <Provide all={[create]}>
          <LoadedDetails />
        </Provide>
      </ZarnelBottomSheet>
    ),
    { isScrollControlled: true },
  ).result;
}

function LoadedDetails() {
  const { withdrawalOrderDetails: order } = useBlocState(WithdrawalOrderDetailsCubit);
  const close = useCloseOverlay();
  useBlocListener(WithdrawalOrderDetailsCubit, (_, { error }) => {
    if (!error) return;
    close();
    tellFailure(error);
  });
  return order ? <Details order={order} /> : <Spinner style={styles.loading} />;
}

function Details({ order }: { order: WithdrawalOrderDetails }) {
  const { status, createdAt, successfulWithdrawalsCount, totalWithdrawalsCount } = order;
  const { icon, color } = withdrawalLooks[status];
  return (
    <View style={styles.details}>
      <Title text={t("withdrawal_order_details.details")} />
      <AmountRow label={t("withdrawal_order_details.total_amount")} amount={order.declaredAmount} />
      <AmountRow
        label={t("withdrawal_order_details.net_amount")}
        amount={order.withdrawnNetAmount}
      />
      <AmountRow
        label={t("withdrawal_order_details.service_fee_incl_vat")}
        amount={order.chargedFee}
      />
      <Title text={t("withdrawal_order_details.order_created")} />
      <ZText>{`${dateInWords(createdAt)} ${formatDate(createdAt, "HH:mm")}`}</ZText>
      <Title text={t("status")} />
      <StatusLine icon={icon} color={color} text={t(status)} />
      {order.multipleInstallments && (
        <>
          <ZText>{t("withdrawal_order_details.batch_withdrawal_is_on")}</ZText>
          <ZText>
            {t("withdrawal_order_details.installments_completed", {
              args: [`${successfulWithdrawalsCount}/${totalWithdrawalsCount}`],
            })}
          </ZText>
        </>
      )}
      <Title text={t("to_bank_account")} />
      <BankAccountNumbers account={order.bankAccount} />
    </View>
  );
}

const Title = ({ text }: { text: string }) => (
  <ZText role="heading" aria-level={3} type="titleSmall" style={styles.title}>
    {text}
  </ZText>
);

const styles = StyleSheet.create({
  loading: { padding: 48 },
  details: { gap: 8, padding: 16, paddingBottom: 22 },
  title: { marginTop: 8, fontWeight: "700" },
});

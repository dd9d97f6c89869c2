import { t } from "@/app/common/t";
import { WithdrawalOrderStatus } from "@/core/data/models/wallet_status";
import type { WithdrawalOrder } from "@/core/data/models/withdrawals";
import { InfoButton } from "@/packages/zarnel_ui/buttons/action_buttons";
import { AmountAndDate, HistoryTile } from "../../paged/history_tile";
import { StatusLine } from "../../paged/status_line";
import { showWithdrawalOrderDetails } from "./withdrawal_order_details";
import { withdrawalLooks } from "./withdrawal_status";

/** The bank's answer is told once it is there. */
export function WithdrawalOrderListTile({ order }: { order: WithdrawalOrder }) {
  const { id, status, isTip, declaredAmount, createdAt } = order;
  const { icon, color, listed } = withdrawalLooks[status];
  const hasDetails = status !== WithdrawalOrderStatus.inProgress && !isTip;
  const open = () => void showWithdrawalOrderDetails(id);
  const needsExplaining =
    status === WithdrawalOrderStatus.semisuccessful ||
    status === WithdrawalOrderStatus.unsuccessful;
  return (
    <HistoryTile
      title={isTip ? "Tip 💙" : t("withdrawal")}
      reference={isTip ? undefined : id}
      status={<StatusLine icon={icon} color={color} text={t(listed)} />}
      trailing={!needsExplaining && <AmountAndDate amount={declaredAmount} date={createdAt} />}
      onTap={hasDetails ? open : undefined}
      action={
        needsExplaining && (
          <InfoButton label={t("view_details")} onPress={hasDetails ? open : undefined} />
        )
      }
    />
  );
}

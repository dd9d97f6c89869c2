import { t } from "@/app/common/t";
import type { WithdrawalOrder } from "@/core/data/models/withdrawals";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { NoHistoryYet } from "../../paged/no_history_yet";
import { PagedRows } from "../../paged/paged_list";
import { WithdrawalOrderListTile } from "./withdrawal_order_list_tile";
import { WithdrawalsBloc } from "./withdrawals_bloc";

export function WithdrawalsTable() {
  return (
    <Provide all={[provide(WithdrawalsBloc, () => new WithdrawalsBloc())]}>
      <Withdrawals />
    </Provide>
  );
}

function Withdrawals() {
  return (
    <PagedRows
      bloc={useBloc(WithdrawalsBloc)}
      renderItem={drawOrder}
      empty={<NoHistoryYet text={t("no_pay_outs_yet")} />}
    />
  );
}

const drawOrder = (order: WithdrawalOrder) => <WithdrawalOrderListTile order={order} />;

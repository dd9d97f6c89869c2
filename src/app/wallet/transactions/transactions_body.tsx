import { exploreAction } from "@/app/common/explore_action";
import { t } from "@/app/common/t";
import type { OrderLite } from "@/core/data/models/order_lite";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { NoResultsContainer } from "@/packages/zarnel_ui/feedback/no_results_container";
import { PagedTab } from "../paged/paged_list";
import { TransactionCard } from "./transaction_card";
import { UserTransactionsBloc } from "./user_transactions_bloc";

export function TransactionsBody() {
  return (
    <Provide all={[provide(UserTransactionsBloc, () => new UserTransactionsBloc())]}>
      <Transactions />
    </Provide>
  );
}

function Transactions() {
  const empty = (
    <NoResultsContainer text={t("no_transactions")} action={exploreAction(t("make_first_order"))} />
  );
  return (
    <PagedTab
      bloc={useBloc(UserTransactionsBloc)}
      renderItem={drawOrder}
      empty={empty}
      failure="something_went_wrong"
    />
  );
}

const drawOrder = (order: OrderLite) => <TransactionCard order={order} />;

import { useRouteObserver } from "@/app/routing/use_page";
import type { Wallet } from "@/core/data/models/wallet";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { Divider } from "@/packages/zarnel_ui/divider";
import { RetryPage } from "@/packages/zarnel_ui/feedback/retry_page";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { DonationTab } from "../donations/donation_tab";
import { WithdrawalsTable } from "../payouts/history/withdrawals_table";
import { DepositsBody } from "../top_ups/deposits_body";
import { PaymentsProfileOverviewCubit } from "./payments_profile_overview_cubit";
import { TransactionsHistoryHeader } from "./transactions_history_header";
import { ZarnelWalletBalance } from "./zarnel_wallet_balance";

export function OverviewBody() {
  const create = provide(PaymentsProfileOverviewCubit, () => new PaymentsProfileOverviewCubit());
  return (
    <Provide all={[create]}>
      <LoadedOverview />
    </Provide>
  );
}

function LoadedOverview() {
  const cubit = useBloc(PaymentsProfileOverviewCubit);
  const { wallet, isLoading, error } = useBlocState(cubit);
  useRouteObserver({ didPopNext: () => void cubit.catchUp() });
  if (isLoading) return <CentredSpinner />;
  if (wallet && !error) return <WalletOverview wallet={wallet} />;
  return (
    <RetryPage
      message={error?.message ?? "something_went_wrong"}
      onRetry={() => void cubit.refreshOverview({ transactionType: "withdrawals" })}
    />
  );
}

const histories = {
  withdrawals: WithdrawalsTable,
  deposits: DepositsBody,
  donations: DonationTab,
};

function WalletOverview({ wallet }: { wallet: Wallet }) {
  const cubit = useBloc(PaymentsProfileOverviewCubit);
  const { selectedTransactionType: transactionType } = useBlocState(cubit);
  const History = histories[transactionType];
  return (
    <ScrollPage
      onRefresh={() => cubit.refreshOverview({ transactionType })}
      header={
        <>
          <ZarnelWalletBalance wallet={wallet} />
          <Divider />
        </>
      }
      bar={
        <TransactionsHistoryHeader
          selected={transactionType}
          onSelect={(type) => cubit.updateSelectedTransactionType(type)}
        />
      }
    >
      <History />
    </ScrollPage>
  );
}

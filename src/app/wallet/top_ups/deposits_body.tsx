import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import type { Deposit } from "@/core/data/models/top_ups";
import { DepositStatus } from "@/core/data/models/wallet_status";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { InfoButton } from "@/packages/zarnel_ui/buttons/action_buttons";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { AmountAndDate, HistoryTile } from "../paged/history_tile";
import { NoHistoryYet } from "../paged/no_history_yet";
import { PagedRows } from "../paged/paged_list";
import { StatusLine } from "../paged/status_line";
import { DepositsBloc } from "./deposits_bloc";

export function DepositsBody() {
  return (
    <Provide all={[provide(DepositsBloc, () => new DepositsBloc())]}>
      <Deposits />
    </Provide>
  );
}

function Deposits() {
  return (
    <PagedRows
      bloc={useBloc(DepositsBloc)}
      renderItem={drawDeposit}
      empty={<NoHistoryYet text={t("no_deposits_yet")} />}
    />
  );
}

const drawDeposit = (deposit: Deposit) => <DepositListTile deposit={deposit} />;

const looks = {
  [DepositStatus.unsuccessful]: { icon: icons.failed, color: colors.error },
  [DepositStatus.pending]: { icon: icons.clock, color: colors.secondary },
  [DepositStatus.successful]: { icon: icons.checkCircle, color: colors.success },
};

/** A top-up that is still awaited shows again how to transfer the money. */
function DepositListTile({ deposit }: { deposit: Deposit }) {
  const { id, status, wireReference, creditedAmount, createdAt } = deposit;
  const isPending = status === DepositStatus.pending;
  const open = () => push("/deposit_details_route", { depositId: id });
  return (
    <HistoryTile
      title={t("deposit.deposit")}
      reference={wireReference}
      status={<StatusLine {...looks[status]} text={t(status)} />}
      trailing={!isPending && <AmountAndDate amount={creditedAmount} date={createdAt} />}
      action={isPending && <InfoButton label={t("deposit_details")} onPress={open} />}
    />
  );
}

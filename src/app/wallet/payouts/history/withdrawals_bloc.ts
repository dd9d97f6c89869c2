import type { WithdrawalOrder } from "@/core/data/models/withdrawals";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { PagedBloc } from "../../paged/paged_bloc";

export abstract class WithdrawalsEvent {}
export class FetchInitialWithdrawalsEvent extends WithdrawalsEvent {}
export class FetchNextWithdrawalsEvent extends WithdrawalsEvent {}

export class WithdrawalsBloc extends PagedBloc<WithdrawalsEvent, WithdrawalOrder> {
  constructor(repository: Pick<Repository, "fetchWithdrawalOrders"> = locate("repository")) {
    super(FetchInitialWithdrawalsEvent, FetchNextWithdrawalsEvent, async (page) => {
      const { withdrawalOrders: items, paginator } = await repository.fetchWithdrawalOrders({
        page,
      });
      return { items, paginator };
    });
  }
}

import type { Deposit } from "@/core/data/models/top_ups";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { PagedBloc } from "../paged/paged_bloc";

export abstract class DepositsEvent {}
export class FetchInitialDepositsEvent extends DepositsEvent {}
export class FetchNextDepositsEvent extends DepositsEvent {}

export class DepositsBloc extends PagedBloc<DepositsEvent, Deposit> {
  constructor(repository: Pick<Repository, "getUsersDeposits"> = locate("repository")) {
    super(FetchInitialDepositsEvent, FetchNextDepositsEvent, async (page) => {
      const { topUps: items, paginator } = await repository.getUsersDeposits({ page });
      return { items, paginator };
    });
  }
}

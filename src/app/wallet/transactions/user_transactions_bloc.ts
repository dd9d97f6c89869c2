import type { OrderLite } from "@/core/data/models/order_lite";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { PagedBloc } from "../paged/paged_bloc";

export abstract class UserTransactionsEvent {}
export class TransactionsFetched extends UserTransactionsEvent {}
export class TransactionsNextPageFetched extends UserTransactionsEvent {}

export class UserTransactionsBloc extends PagedBloc<UserTransactionsEvent, OrderLite> {
  constructor(repository: Pick<Repository, "getAllTransactions"> = locate("repository")) {
    super(TransactionsFetched, TransactionsNextPageFetched, async (page) => {
      const { orders: items, paginator } = await repository.getAllTransactions({ page });
      return { items, paginator };
    });
  }
}

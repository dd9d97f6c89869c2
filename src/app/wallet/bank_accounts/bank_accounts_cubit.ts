import type { BankAccount } from "@/core/data/models/withdrawals";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { SavedItemsCubit } from "../saved/saved_items_cubit";

export class BankAccountsCubit extends SavedItemsCubit<BankAccount> {
  constructor(
    repository: Pick<Repository, "getBankAccounts" | "deleteBankAccount"> = locate("repository"),
  ) {
    super({
      fetch: () => repository.getBankAccounts(),
      remove: (id) => repository.deleteBankAccount(id),
    });
  }
}

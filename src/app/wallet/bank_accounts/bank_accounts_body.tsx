import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { SavedItems } from "../saved/saved_items";
import { BankAccountTile } from "./bank_account_tile";
import { BankAccountsCubit } from "./bank_accounts_cubit";

/** Accounts are added while withdrawing. */
export function BankAccountsBody() {
  return (
    <Provide all={[provide(BankAccountsCubit, () => new BankAccountsCubit())]}>
      <BankAccounts />
    </Provide>
  );
}

function BankAccounts() {
  return (
    <SavedItems
      cubit={useBloc(BankAccountsCubit)}
      kind="bank_account"
      renderItem={(account, remove) => <BankAccountTile account={account} onDelete={remove} />}
    />
  );
}

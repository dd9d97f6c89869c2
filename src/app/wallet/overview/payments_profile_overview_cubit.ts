import { RequestCubit } from "@/core/containers/request_cubit";
import type { Wallet } from "@/core/data/models/wallet";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

/** The parts of the wallet's history. */
export type TransactionType = "withdrawals" | "deposits" | "donations";

export class PaymentsProfileOverviewState extends Value {
  /** Undefined until the wallet was there once. */
  readonly wallet?: Wallet;
  readonly selectedTransactionType: TransactionType = "withdrawals";
  readonly isLoading: boolean = true;
  readonly error?: ApiResponseException;
}

/** All that shows the balance or changes it reads it here. */
export class PaymentsProfileOverviewCubit extends RequestCubit<PaymentsProfileOverviewState> {
  /** Whatever has moved money calls this, with the part of the history where that is told. */
  readonly refreshOverview = this.loads(
    (_: { transactionType: TransactionType }) => this.repository.fetchWallet(),
    {
      during: () => this.state.copyWith({ isLoading: true }),
      done: (wallet, { transactionType: selectedTransactionType }) =>
        this.state.copyWith({
          wallet,
          selectedTransactionType,
          isLoading: false,
          error: undefined,
        }),
      failed: (error) => this.state.copyWith({ error, isLoading: false }),
    },
  );

  /** An order may have been paid from the wallet meanwhile. What is known stays in sight, also when this fails. */
  readonly catchUp = this.loads(() => this.repository.fetchWallet(), {
    done: (wallet) => this.state.copyWith({ wallet, error: undefined }),
    failed: () => this.state,
  });

  constructor(private readonly repository: Pick<Repository, "fetchWallet"> = locate("repository")) {
    super(new PaymentsProfileOverviewState());
    void this.refreshOverview({ transactionType: "withdrawals" });
  }

  updateSelectedTransactionType(selectedTransactionType: TransactionType): void {
    this.emit(this.state.copyWith({ selectedTransactionType }));
  }
}

import { RequestCubit } from "@/core/containers/request_cubit";
import type { MoneyAmount } from "@/core/data/models/money_amount";
import type { WithdrawalForm } from "@/core/data/models/withdrawals";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class SpecifyWithdrawalAmountState extends Value {
  static override readonly toldOnce: News<SpecifyWithdrawalAmountState> = [
    "withdrawalDetails",
    "error",
  ];

  readonly isCalculatingWithdrawal: boolean = false;
  readonly withdrawalDetails?: WithdrawalForm;
  readonly error?: ApiResponseException;
}

/** Asks what the payout of another amount would cost. */
export class SpecifyWithdrawalAmountCubit extends RequestCubit<SpecifyWithdrawalAmountState> {
  readonly calculateWithdrawalDetails = this.sends(
    (amount: MoneyAmount) =>
      this.repository.fetchWithdrawalOrderOverviewDetails(this.bankAccountId, amount),
    {
      during: () => this.state.copyWith({ isCalculatingWithdrawal: true }),
      done: (withdrawalDetails) =>
        this.state.copyWith({ isCalculatingWithdrawal: false, withdrawalDetails }),
      failed: (error) => this.state.copyWith({ isCalculatingWithdrawal: false, error }),
    },
  );

  constructor(
    private readonly bankAccountId: string | undefined,
    private readonly repository: Pick<Repository, "fetchWithdrawalOrderOverviewDetails"> = locate(
      "repository",
    ),
  ) {
    super(new SpecifyWithdrawalAmountState());
  }
}

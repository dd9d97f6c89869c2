import { RequestCubit } from "@/core/containers/request_cubit";
import type { MoneyAmount } from "@/core/data/models/money_amount";
import { WithdrawalOrderStatus } from "@/core/data/models/wallet_status";
import type { Installments, WithdrawalForm, WithdrawalOrder } from "@/core/data/models/withdrawals";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import {
  type ApiResponseException,
  UnauthorizedFailure,
} from "@/packages/zarnel_api/api_exception";
import { type Doubt, doubtOf, Transfers } from "../transfer";

export class UserWithdrawalOrderOverviewState extends Value {
  static override readonly toldOnce: News<UserWithdrawalOrderOverviewState> = [
    "quoteError",
    "submissionError",
    "withdrawnAmount",
  ];

  /** The page shows and sends the amount that stands here. */
  readonly withdrawalDetails?: WithdrawalForm;
  readonly hasInstallmentsOptionEnabled: boolean = true;
  readonly isFetchingFormData: boolean = false;
  /** The account that was chosen last, for which there may be no quote yet. */
  readonly chosenAccountId?: string;
  /** Whose session has ended gets no quote before they sign in. */
  readonly signedOut?: UnauthorizedFailure;
  readonly isSubmiting: boolean = false;
  /** Stands until the next attempt. */
  readonly doubt?: Doubt;
  readonly quoteError?: ApiResponseException;
  /** The key or text of why nothing was paid out. */
  readonly submissionError?: string;
  /** This amount is on its way to the bank. */
  readonly withdrawnAmount?: MoneyAmount;

  /** Tells how the payout could come in parts, where the bank and the server allow it. */
  get installments(): Installments | undefined {
    const { bankAccount, eligibleForMultipleInstallments } = this.withdrawalDetails ?? {};
    return eligibleForMultipleInstallments ? bankAccount?.installments : undefined;
  }

  /** Gives the smallest payout where the whole balance is less than that. */
  get unreachedMinimum(): MoneyAmount | undefined {
    const { withdrawalMinAmount: min, withdrawalMaxAmount: balance } = this.withdrawalDetails ?? {};
    return min && balance && balance.finalCost < min.finalCost ? min : undefined;
  }
}

type Payouts = Pick<
  Repository,
  "fetchWithdrawalOrderOverviewDetails" | "submitWithdrawalOrder" | "fetchWithdrawalOrders"
>;

/** The bank refused it, and the money is back in the wallet. */
const hasFailed = ({ status }: WithdrawalOrder) => status === WithdrawalOrderStatus.unsuccessful;

export class UserWithdrawalOrderOverviewCubit extends RequestCubit<UserWithdrawalOrderOverviewState> {
  /** Without a bank account the server proposes one. */
  readonly calculateWithdrawalOrder = this.loads(
    (bankAccountId: string | undefined) =>
      this.repository.fetchWithdrawalOrderOverviewDetails(
        bankAccountId,
        this.state.withdrawalDetails?.withdrawalTotalAmount,
      ),
    {
      during: (chosenAccountId) =>
        this.state.copyWith({
          isFetchingFormData: true,
          chosenAccountId,
          signedOut: undefined,
        }),
      done: (withdrawalDetails) =>
        this.state.copyWith({ isFetchingFormData: false, withdrawalDetails }),
      failed: (error) =>
        this.state.copyWith({
          isFetchingFormData: false,
          ...(error instanceof UnauthorizedFailure ? { signedOut: error } : { quoteError: error }),
        }),
    },
  );

  readonly submitWithdrawalOrder = this.sends(() => this.payOut(), {
    during: () => this.state.copyWith({ isSubmiting: true, doubt: undefined }),
    done: ({ entry, amount }) =>
      entry && hasFailed(entry)
        ? this.ended.copyWith({ submissionError: "payout_unsuccessful" })
        : this.ended.copyWith({ withdrawnAmount: amount }),
    failed: (error) => {
      const doubt = doubtOf(error);
      return this.ended.copyWith(doubt ? { doubt } : { submissionError: error.failure.getError });
    },
  });

  private readonly transfers: Transfers<WithdrawalOrder>;

  constructor(
    ownerId: string,
    private readonly repository: Payouts = locate("repository"),
    pauses?: readonly number[],
  ) {
    super(new UserWithdrawalOrderOverviewState());
    this.transfers = new Transfers({
      kind: "payout",
      sender: ownerId,
      history: async () => (await repository.fetchWithdrawalOrders()).withdrawalOrders,
      amountOf: ({ declaredAmount }) => declaredAmount,
      hasFailed,
      isWanted: () => !this.isClosed,
      onDoubt: () => this.emit(this.state.copyWith({ doubt: "money_outcome_unknown" })),
      pauses,
    });
    void this.calculateWithdrawalOrder(undefined);
  }

  private get ended(): UserWithdrawalOrderOverviewState {
    return this.state.copyWith({ isSubmiting: false, doubt: undefined });
  }

  private payOut() {
    const { withdrawalDetails, hasInstallmentsOptionEnabled, installments } = this.state;
    const { bankAccount, withdrawalTotalAmount } = withdrawalDetails ?? {};
    if (!bankAccount || !withdrawalTotalAmount || this.state.unreachedMinimum) return undefined;
    const inInstallments = hasInstallmentsOptionEnabled && installments !== undefined;
    return this.transfers.send(withdrawalTotalAmount, () =>
      this.repository.submitWithdrawalOrder(bankAccount.id, withdrawalTotalAmount, {
        inInstallments,
      }),
    );
  }

  updateBankAccount(bankAccountId: string | undefined): void {
    if (bankAccountId) void this.calculateWithdrawalOrder(bankAccountId);
  }

  updateWithdrawalDetails(withdrawalDetails: WithdrawalForm | undefined): void {
    if (withdrawalDetails) this.emit(this.state.copyWith({ withdrawalDetails }));
  }

  /** While a payout is under way, the page goes on showing how it was sent. */
  switchMultipleInstallmentsOption(hasInstallmentsOptionEnabled: boolean): void {
    if (!this.state.isSubmiting) this.emit(this.state.copyWith({ hasInstallmentsOptionEnabled }));
  }
}

import { once } from "@/core/containers/once";
import { RequestCubit } from "@/core/containers/request_cubit";
import { MoneyAmount } from "@/core/data/models/money_amount";
import { typedAmount } from "@/core/data/models/number_formats";
import type { WalletDepositDetails } from "@/core/data/models/top_ups";
import { DepositStatus } from "@/core/data/models/wallet_status";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

const smallest = 1000;

export class DepositState extends Value {
  static override readonly toldOnce: News<DepositState> = ["error", "walletDepositDetails"];

  readonly depositAmount: MoneyAmount = MoneyAmount.zero;
  readonly isLoading: boolean = false;
  readonly wasRefused: boolean = false;
  readonly error?: ApiResponseException;
  readonly walletDepositDetails?: WalletDepositDetails;

  /** The server judges the first amount; once it has refused one, the app says itself what is too little. */
  get shouldShowError(): boolean {
    return this.wasRefused && this.depositAmount.finalCost < smallest;
  }
}

type TopUps = Pick<
  Repository,
  "getWalletDepositDetails" | "getUsersDeposits" | "getWalletDepositDetailsById"
>;

export class DepositCubit extends RequestCubit<DepositState> {
  /** A top-up of the same amount that still waits for its transfer serves as well as a new one. */
  private readonly begin = once(
    (amount: MoneyAmount) => this.repository.getWalletDepositDetails(amount),
    async ({ finalCost }) => {
      const { topUps } = await this.repository.getUsersDeposits();
      const newest = topUps.find(({ status }) => status === DepositStatus.pending);
      const answer = newest && (await this.repository.getWalletDepositDetailsById(newest.id));
      return answer?.amountToDeposit === finalCost && { answer };
    },
  );

  readonly getWalletDepositDetails = this.sends(() => this.begin(this.state.depositAmount), {
    during: () => this.state.copyWith({ isLoading: true, wasRefused: false }),
    done: (walletDepositDetails) => this.state.copyWith({ isLoading: false, walletDepositDetails }),
    failed: (error) => this.state.copyWith({ isLoading: false, wasRefused: true, error }),
  });

  constructor(private readonly repository: TopUps = locate("repository")) {
    super(new DepositState());
  }

  updateDepositAmount(text: string): void {
    const depositAmount = text === "" ? MoneyAmount.zero : typedAmount(text);
    if (depositAmount) this.emit(this.state.copyWith({ depositAmount }));
  }
}

import { RequestCubit } from "@/core/containers/request_cubit";
import { MoneyAmount } from "@/core/data/models/money_amount";
import { typedAmount } from "@/core/data/models/number_formats";
import type { WalletDepositDetails } from "@/core/data/models/top_ups";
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

/** Begins a top-up of the wallet. */
export class DepositCubit extends RequestCubit<DepositState> {
  readonly getWalletDepositDetails = this.sends(
    () => this.repository.getWalletDepositDetails(this.state.depositAmount),
    {
      during: () => this.state.copyWith({ isLoading: true, wasRefused: false }),
      done: (walletDepositDetails) =>
        this.state.copyWith({ isLoading: false, walletDepositDetails }),
      failed: (error) => this.state.copyWith({ isLoading: false, wasRefused: true, error }),
    },
  );

  constructor(
    private readonly repository: Pick<Repository, "getWalletDepositDetails"> = locate("repository"),
  ) {
    super(new DepositState());
  }

  updateDepositAmount(text: string): void {
    const depositAmount = text === "" ? MoneyAmount.zero : typedAmount(text);
    if (depositAmount) this.emit(this.state.copyWith({ depositAmount }));
  }
}

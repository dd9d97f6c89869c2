import { RequestCubit } from "@/core/containers/request_cubit";
import type { Donation, DonationData } from "@/core/data/models/donations";
import { MoneyAmount } from "@/core/data/models/money_amount";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import { type ApiResponseException, ValidationFailure } from "@/packages/zarnel_api/api_exception";
import { type Doubt, doubtOf, Transfers } from "../transfer";

export class DonationCreationState extends Value {
  static override readonly toldOnce: News<DonationCreationState> = ["error", "successfulDonation"];

  readonly isInitialLoading: boolean = true;
  readonly isLoading: boolean = false;
  /** Stands until the next attempt. */
  readonly doubt?: Doubt;
  readonly donationData?: DonationData;
  readonly chosenAmount?: MoneyAmount;
  /** Why the donation's data couldn't be had. */
  readonly loadError?: ApiResponseException;
  readonly error?: ApiResponseException;
  readonly successfulDonation?: boolean;

  get canDonate(): boolean {
    const { donationMinAmount: min, donationMaxAmount: max } = this.donationData ?? {};
    return min !== undefined && max !== undefined && max.finalCost >= min.finalCost;
  }

  /** The page shows and sends this amount: the one proposed, unless that is too little. */
  get donationAmount(): MoneyAmount {
    const { donationAmount, donationMinAmount } = this.donationData ?? {};
    if (!donationAmount || !donationMinAmount) return MoneyAmount.zero;
    return donationAmount.finalCost < donationMinAmount.finalCost
      ? donationMinAmount
      : donationAmount;
  }
}

type Donations = Pick<Repository, "fetchDonationData" | "donate" | "fetchDonationListings">;

export class DonationCreationCubit extends RequestCubit<DonationCreationState> {
  /** Without an amount the server proposes one. */
  readonly fetchDonationData = this.loads(
    (amount: MoneyAmount | undefined) => this.repository.fetchDonationData(amount),
    {
      during: (chosenAmount) =>
        new DonationCreationState().copyWith({ doubt: this.state.doubt, chosenAmount }),
      done: (donationData) => this.state.copyWith({ isInitialLoading: false, donationData }),
      failed: (loadError) => this.state.copyWith({ isInitialLoading: false, loadError }),
    },
  );

  readonly donate = this.sends(() => this.send(), {
    during: () => this.state.copyWith({ isLoading: true, doubt: undefined }),
    done: () => this.ended.copyWith({ successfulDonation: true }),
    failed: (error) => {
      const doubt = doubtOf(error);
      return this.ended.copyWith(doubt ? { doubt } : { error });
    },
  });

  private readonly transfers: Transfers<Donation>;

  constructor(
    donorId: string,
    private readonly repository: Donations = locate("repository"),
    pauses?: readonly number[],
  ) {
    super(new DonationCreationState());
    this.transfers = new Transfers({
      kind: "donation",
      sender: donorId,
      history: async () => (await repository.fetchDonationListings()).donations,
      amountOf: ({ totalAmount }) => totalAmount,
      isWanted: () => !this.isClosed,
      onDoubt: () => this.emit(this.state.copyWith({ doubt: "money_outcome_unknown" })),
      pauses,
    });
    void this.fetchDonationData(undefined);
  }

  /** The chosen amount stays, unless the server has refused that. */
  retry(): Promise<void> {
    const { chosenAmount, loadError } = this.state;
    return this.fetchDonationData(
      loadError instanceof ValidationFailure ? undefined : chosenAmount,
    );
  }

  private get ended(): DonationCreationState {
    return this.state.copyWith({ isLoading: false, doubt: undefined });
  }

  private send() {
    const { canDonate, donationAmount, donationData } = this.state;
    if (!canDonate || !donationData) return undefined;
    return this.transfers.send(donationAmount, async () => {
      await this.repository.donate(donationAmount, donationData.charity.id);
      return undefined;
    });
  }
}

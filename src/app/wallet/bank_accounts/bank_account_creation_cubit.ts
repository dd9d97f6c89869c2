import { once } from "@/core/containers/once";
import { RequestCubit } from "@/core/containers/request_cubit";
import { SaaDetails } from "@/core/data/models/authentication";
import type { PaymentProfile } from "@/core/data/models/payment_profile";
import { BankAccountForm } from "@/core/data/models/withdrawals";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import { isIban, isSameIban } from "@/packages/iban/iban";
import {
  type ApiResponseException,
  SaaRequiredException,
} from "@/packages/zarnel_api/api_exception";

type Fields = Pick<
  BankAccountForm,
  "iban" | "name" | "addressLine1" | "addressLine2" | "city" | "postalCode" | "country" | "saa"
>;

export class BankAccountCreationState extends Value {
  static override readonly toldOnce: News<BankAccountCreationState> = [
    "saaDetails",
    "error",
    "newBankAccountId",
  ];

  readonly isSubmitting: boolean = false;
  /** The server wants this to be proven first. */
  readonly saaDetails?: SaaDetails;
  readonly error?: ApiResponseException;
  readonly newBankAccountId?: string;

  constructor(readonly form: BankAccountForm) {
    super();
  }

  get canSubmit(): boolean {
    return isIban(this.form.iban);
  }
}

export class BankAccountCreationCubit extends RequestCubit<BankAccountCreationState> {
  private readonly add = once(
    (form: BankAccountForm) => this.repository.addBankAccount(form),
    async ({ iban }) => {
      const accounts = await this.repository.getBankAccounts();
      const answer = accounts.find((account) => isSameIban(account.iban, iban));
      return answer && { answer };
    },
  );

  readonly submitBankAccount = this.sends(() => this.add(this.state.form), {
    during: () => this.state.copyWith({ isSubmitting: true }),
    done: ({ id }) => this.idle.copyWith({ newBankAccountId: id }),
    failed: (error) =>
      error instanceof SaaRequiredException
        ? this.idle.copyWith({ saaDetails: SaaDetails.fromException(error) })
        : this.idle.copyWith({ error }),
  });

  constructor(
    profile: PaymentProfile | undefined,
    private readonly repository: Pick<Repository, "addBankAccount" | "getBankAccounts"> = locate(
      "repository",
    ),
  ) {
    const { firstName = "", lastName = "", addressLine1, addressLine2 } = profile ?? {};
    const { city, postalCode, country } = profile ?? {};
    const name = `${firstName} ${lastName}`.trim();
    const address = { addressLine1, addressLine2, city, postalCode, country };
    super(new BankAccountCreationState(new BankAccountForm({ iban: "", name, ...address })));
  }

  private get idle(): BankAccountCreationState {
    return this.state.copyWith({ isSubmitting: false });
  }

  update(changes: Partial<Fields>): void {
    this.emit(this.state.copyWith({ form: this.state.form.copyWith(changes) }));
  }

  async setSaaAndSubmitBankAccount(saa: string | undefined): Promise<void> {
    if (saa === undefined) return;
    this.update({ saa });
    await this.submitBankAccount();
  }
}

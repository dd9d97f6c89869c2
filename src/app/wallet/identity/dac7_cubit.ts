import { siteCountry } from "@/app/environment/site_country";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { Dac7, PaymentProfile } from "@/core/data/models/payment_profile";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class Dac7State extends Value {
  static override readonly toldOnce: News<Dac7State> = ["submittedPaymentProfile", "error"];

  readonly isSubmitting: boolean = false;
  readonly isCheckBoxSelected: boolean = false;
  readonly submittedPaymentProfile?: PaymentProfile;
  readonly error?: ApiResponseException;

  constructor(
    readonly taxIdNumber: string,
    readonly taxPrimaryAddress: string,
    readonly taxPrimaryAddressCountry: string,
  ) {
    super();
  }

  get canSubmitForm(): boolean {
    const { taxIdNumber, taxPrimaryAddress, taxPrimaryAddressCountry } = this;
    const isFilled = !!(taxIdNumber && taxPrimaryAddress && taxPrimaryAddressCountry);
    return isFilled && this.isCheckBoxSelected;
  }
}

type Fields = Pick<
  Dac7State,
  "taxIdNumber" | "taxPrimaryAddress" | "taxPrimaryAddressCountry" | "isCheckBoxSelected"
>;

export class Dac7Cubit extends RequestCubit<Dac7State> {
  readonly saveDac7Data = this.sends(
    () => {
      const { taxIdNumber, taxPrimaryAddress, taxPrimaryAddressCountry } = this.state;
      return this.repository.saveDac7Data(
        taxIdNumber.trim(),
        taxPrimaryAddress,
        taxPrimaryAddressCountry,
      );
    },
    {
      during: () => this.state.copyWith({ isSubmitting: true }),
      done: (submittedPaymentProfile) =>
        this.state.copyWith({ isSubmitting: false, submittedPaymentProfile }),
      failed: (error) => this.state.copyWith({ isSubmitting: false, error }),
    },
  );

  private maskedTaxIdNumber = "";

  constructor(
    { taxIdNumber = "", taxPrimaryAddress = "", taxPrimaryAddressCountry }: Dac7,
    private readonly repository: Pick<Repository, "saveDac7Data"> = locate("repository"),
  ) {
    const ownCountry = siteCountry();
    super(new Dac7State(taxIdNumber, taxPrimaryAddress, taxPrimaryAddressCountry ?? ownCountry));
  }

  update(changes: Partial<Fields>): void {
    this.emit(this.state.copyWith(changes));
  }

  /** The server shows only a part of the number, which can be left as it is or typed anew. */
  clearMaskedTaxIdNumber(): void {
    const { taxIdNumber } = this.state;
    if (!taxIdNumber.includes("*")) return;
    this.maskedTaxIdNumber = taxIdNumber;
    this.update({ taxIdNumber: "" });
  }

  /** Whoever leaves the field without a new number keeps the old one. */
  restoreMaskedTaxIdNumber(): void {
    if (!this.state.taxIdNumber) this.update({ taxIdNumber: this.maskedTaxIdNumber });
  }
}

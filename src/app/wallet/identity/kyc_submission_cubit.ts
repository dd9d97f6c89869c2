import type { Identity } from "@/app/payment/profile/identity";
import {
  type PaymentProfileCubit,
  PaymentProfileSuccess,
} from "@/app/payment/profile/payment_profile_cubit";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { Asset } from "@/core/data/media/asset";
import { PaymentProfile } from "@/core/data/models/payment_profile";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { deleteFile } from "@/platform/files";

export const kycSteps = ["paymentProfile", "kycForm"] as const;
export type KycStep = (typeof kycSteps)[number];

export type DocumentType = "id_card" | "passport";
export type DocumentSide = "frontPage" | "backPage";

/** What has to be seen of each document. A passport stands for a driving licence too. */
const sidesOf: Record<DocumentType, readonly DocumentSide[]> = {
  id_card: ["frontPage", "backPage"],
  passport: ["frontPage"],
};

export class KycSubmissionState extends Value {
  readonly step: KycStep = "paymentProfile";
  readonly isSubmitting: boolean = false;
  readonly isSubmitted: boolean = false;
  readonly documentType: DocumentType = "id_card";
  readonly frontPage?: Asset;
  readonly backPage?: Asset;
  /** Of the step that is shown. */
  readonly error?: ApiResponseException;

  constructor(readonly editablePaymentProfile: PaymentProfile) {
    super();
  }

  get canSubmitKyc(): boolean {
    return sidesOf[this.documentType].every((side) => this[side] !== undefined);
  }
}

/** Proves who the signed-in person is: first in words, then with pictures of a document. */
export class KycSubmissionCubit extends RequestCubit<KycSubmissionState> {
  /** Leads on to the documents once the profile is saved. */
  private readonly submitProfileUpdate = this.sends(
    () => this.repository.completePaymentProfile(this.state.editablePaymentProfile),
    {
      during: () => this.busy,
      done: (editablePaymentProfile) => {
        this.profiles.updatePaymentProfile(editablePaymentProfile);
        return this.state.copyWith({
          isSubmitting: false,
          editablePaymentProfile,
          step: "kycForm" as const,
        });
      },
      failed: (error) => this.state.copyWith({ isSubmitting: false, error }),
    },
  );

  private readonly submitKyc = this.sends(() => this.sendPictures(), {
    during: () => this.busy,
    done: () => {
      void this.profiles.refreshPaymentProfile(); // it tells that the documents are being checked
      return this.state.copyWith({ isSubmitting: false, isSubmitted: true });
    },
    failed: (error) => this.state.copyWith({ isSubmitting: false, error }),
  });

  constructor(
    private readonly profiles: Pick<
      PaymentProfileCubit,
      "state" | "updatePaymentProfile" | "refreshPaymentProfile"
    >,
    private readonly repository: Pick<
      Repository,
      "completePaymentProfile" | "submitKycDocuments"
    > = locate("repository"),
  ) {
    const { state } = profiles;
    const isThere = state instanceof PaymentProfileSuccess;
    super(new KycSubmissionState(isThere ? state.paymentProfile : PaymentProfile.empty));
  }

  private get busy(): KycSubmissionState {
    return this.state.copyWith({ isSubmitting: true, error: undefined });
  }

  updateProfile(changes: Partial<Identity>): void {
    const editablePaymentProfile = this.state.editablePaymentProfile.copyWith(changes);
    this.emit(this.state.copyWith({ editablePaymentProfile }));
  }

  setDocumentType(documentType: DocumentType): void {
    this.emit(this.state.copyWith({ documentType }));
  }

  /** Without one, the picture that was there is given up. */
  setPicture(side: DocumentSide, picture: Asset | undefined): void {
    const previous = this.state[side];
    this.emit(this.state.copyWith({ [side]: picture }));
    void this.forget(previous);
  }

  goToStep(step: KycStep): void {
    this.emit(this.state.copyWith({ step }));
  }

  async submit(): Promise<void> {
    if (this.state.isSubmitting) return;
    await (this.state.step === "kycForm" ? this.submitKyc() : this.submitProfileUpdate());
  }

  override close(): void {
    super.close();
    if (!this.state.isSubmitting) this.forgetPictures();
  }

  private sendPictures(): Promise<unknown> | undefined {
    const { documentType, frontPage, backPage, canSubmitKyc } = this.state;
    if (!canSubmitKyc || !frontPage) return undefined;
    const back = sidesOf[documentType].includes("backPage") ? backPage : undefined;
    return this.repository.submitKycDocuments(frontPage, back).finally(() => {
      if (this.isClosed) this.forgetPictures();
    });
  }

  /** Nothing of a document stays on the device. */
  private forgetPictures(): void {
    void this.forget(this.state.frontPage);
    void this.forget(this.state.backPage);
  }

  private async forget(picture: Asset | undefined): Promise<void> {
    try {
      if (picture) await deleteFile(picture.path);
    } catch (error) {
      this.reportError(error);
    }
  }
}

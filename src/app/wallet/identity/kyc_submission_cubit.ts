import type { Identity } from "@/app/payment/profile/identity";
import {
  type PaymentProfileCubit,
  PaymentProfileSuccess,
} from "@/app/payment/profile/payment_profile_cubit";
import { once } from "@/core/containers/once";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { Asset } from "@/core/data/media/asset";
import { PaymentProfile } from "@/core/data/models/payment_profile";
import { KYCStatus } from "@/core/data/models/wallet_status";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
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
  static override readonly toldOnce: News<KycSubmissionState> = ["isSubmitted", "error"];

  readonly step: KycStep = "paymentProfile";
  readonly isSubmitting: boolean = false;
  readonly isSubmitted?: boolean;
  readonly documentType: DocumentType = "id_card";
  readonly frontPage?: Asset;
  readonly backPage?: Asset;
  /** A picture of the front is being taken or chosen. */
  readonly frontPageLoading: boolean = false;
  readonly backPageLoading: boolean = false;
  /** Why the last request of the step failed. */
  readonly error?: ApiResponseException;

  constructor(readonly editablePaymentProfile: PaymentProfile) {
    super();
  }

  get canSubmitKyc(): boolean {
    return sidesOf[this.documentType].every((side) => this[side] && !this[`${side}Loading`]);
  }
}

/** The person's identity is proven first in words, then with pictures of a document. */
export class KycSubmissionCubit extends RequestCubit<KycSubmissionState> {
  /** Leads on to the documents once the profile is saved. */
  private readonly submitProfileUpdate = this.sends(
    (profile: PaymentProfile) => this.repository.completePaymentProfile(profile),
    {
      during: () => this.busy,
      done: (editablePaymentProfile, sent) => {
        this.profiles.updatePaymentProfile(editablePaymentProfile);
        const ended = this.state.copyWith({ isSubmitting: false });
        // What was typed meanwhile has to be saved too.
        if (ended.editablePaymentProfile !== sent) return ended;
        return ended.copyWith({ editablePaymentProfile, step: "kycForm" as const });
      },
      failed: (error) => this.state.copyWith({ isSubmitting: false, error }),
    },
  );

  private readonly sendDocuments = once(
    (front: Asset, back?: Asset) => this.repository.submitKycDocuments(front, back),
    async () => {
      const status = await this.repository.getKYCStatus();
      const isTaken = status === KYCStatus.pending || status === KYCStatus.validated;
      return isTaken && { answer: undefined };
    },
  );

  private readonly submitKyc = this.sends(() => this.sendPictures(), {
    during: () => this.busy,
    done: () => {
      void this.profiles.refreshPaymentProfile(); // The profile tells that the documents are being checked.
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
      "completePaymentProfile" | "submitKycDocuments" | "getKYCStatus"
    > = locate("repository"),
  ) {
    const { state } = profiles;
    const isThere = state instanceof PaymentProfileSuccess;
    super(new KycSubmissionState(isThere ? state.paymentProfile : PaymentProfile.empty));
  }

  private get busy(): KycSubmissionState {
    return this.state.copyWith({ isSubmitting: true });
  }

  updateProfile(changes: Partial<Identity>): void {
    const editablePaymentProfile = this.state.editablePaymentProfile.copyWith(changes);
    this.emit(this.state.copyWith({ editablePaymentProfile }));
  }

  setDocumentType(documentType: DocumentType): void {
    this.emit(this.state.copyWith({ documentType }));
  }

  async takePicture(side: DocumentSide, take: () => Promise<Asset | undefined>): Promise<void> {
    const isLoading = `${side}Loading` as const;
    this.emit(this.state.copyWith({ [isLoading]: true }));
    try {
      const picture = await take();
      if (picture) this.setPicture(side, picture);
    } finally {
      this.emit(this.state.copyWith({ [isLoading]: false }));
    }
  }

  /** Without a picture, the one that was there is given up. */
  setPicture(side: DocumentSide, picture: Asset | undefined): void {
    if (this.isClosed) {
      void this.forget(picture);
      return;
    }
    const previous = this.state[side];
    this.emit(this.state.copyWith({ [side]: picture }));
    void this.forget(previous);
  }

  goToStep(step: KycStep): void {
    this.emit(this.state.copyWith({ step }));
  }

  async submit(): Promise<void> {
    if (this.state.isSubmitting) return;
    const { step, editablePaymentProfile } = this.state;
    await (step === "kycForm"
      ? this.submitKyc()
      : this.submitProfileUpdate(editablePaymentProfile));
  }

  override close(): void {
    super.close();
    if (!this.state.isSubmitting) this.forgetPictures();
  }

  private sendPictures(): Promise<unknown> | undefined {
    const { documentType, frontPage, backPage, canSubmitKyc } = this.state;
    if (!canSubmitKyc || !frontPage) return undefined;
    const back = sidesOf[documentType].includes("backPage") ? backPage : undefined;
    return this.sendDocuments(frontPage, back).finally(() => {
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

import {
  type TransportationRequestDTO,
  TransportationRequestForm,
} from "@/core/data/models/transportation_request";
import { Value } from "@/packages/equality/value";
import type { ApiFailure } from "@/packages/zarnel_api/api_failure";

/** Whoever asks for the transport. */
export interface Requester {
  readonly userId: string;
  readonly email: string;
  readonly name: string;
  readonly phone?: string;
}

export class TransportationRequestState extends Value {
  readonly userId: string;
  readonly email: string;
  readonly form: TransportationRequestForm;
  /** Who asked for it, once somebody has. */
  readonly submitterId?: string;
  readonly isLoadingInProgress: boolean = true;
  readonly isSubmittingInProgress: boolean = false;
  readonly isSubmittedSuccessfullyNow: boolean = false;
  /** Until the form is touched again. */
  readonly error?: ApiFailure;

  constructor({ userId, email, name, phone }: Requester) {
    super();
    this.userId = userId;
    this.email = email;
    this.form = new TransportationRequestForm({ firstName: name, phone });
  }

  get isFormSubmitted(): boolean {
    return this.submitterId !== undefined;
  }

  get hasCurrentUserSubmittedTheForm(): boolean {
    return this.submitterId === this.userId;
  }

  /** Nobody sees those of the other person. */
  get shouldShowContactDetails(): boolean {
    return !this.isFormSubmitted || this.hasCurrentUserSubmittedTheForm;
  }

  get canSubmitForm(): boolean {
    const { comment, confirmDetails, ...required } = this.form;
    const isGiven = (value: unknown) => value !== undefined && value !== "";
    return confirmDetails && [this.email, ...Object.values(required)].every(isGiven);
  }
}

/** Once there is a request, nothing else can be asked for. */
export function withRequest(
  state: TransportationRequestState,
  { id, email, submitterId, ...asked }: TransportationRequestDTO,
): TransportationRequestState {
  const form = new TransportationRequestForm({ ...asked, confirmDetails: true });
  return state.copyWith({ email, submitterId, form });
}

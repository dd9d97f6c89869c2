import {
  type TransportationRequestDTO,
  TransportationRequestForm,
} from "@/core/data/models/transportation_request";
import { Value } from "@/packages/equality/value";
import type { ApiFailure } from "@/packages/zarnel_api/api_failure";

/** The person who asks for the transport. */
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
  /** The id of the person who asked for it, once somebody has. */
  readonly submitterId?: string;
  readonly isLoadingInProgress: boolean = true;
  readonly isSubmittingInProgress: boolean = false;
  readonly isSubmittedSuccessfullyNow: boolean = false;
  /** Stands until the form is touched again. */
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

  /** The other person's details are for nobody else. */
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

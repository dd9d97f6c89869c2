import { RequestBloc } from "@/core/containers/request_bloc";
import type { TransportationRequestForm } from "@/core/data/models/transportation_request";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import type { TypeOf } from "@/packages/bloc/scope";
import {
  CommentUpdated,
  ConfirmDetailsUpdated,
  DeliveryPostalCodeUpdated,
  FirstNameUpdated,
  HeightUpdated,
  LastNameUpdated,
  LengthUpdated,
  PhoneUpdated,
  PickupPostalCodeUpdated,
  type TransportationRequestEvent,
  TransportationRequestFetched,
  TransportationRequestSubmitted,
  WidthUpdated,
} from "./transportation_request_event";
import {
  type Requester,
  TransportationRequestState,
  withRequest,
} from "./transportation_request_state";

export class TransportationRequestBloc extends RequestBloc<
  TransportationRequestEvent,
  TransportationRequestState
> {
  constructor(
    requester: Requester,
    repository: Pick<
      Repository,
      "createTransportationRequest" | "storeTransportationRequest"
    > = locate("repository"),
  ) {
    super(new TransportationRequestState(requester));

    this.loads(
      TransportationRequestFetched,
      ({ conversationId }) => repository.createTransportationRequest(conversationId),
      {
        during: () => this.state.copyWith({ isLoadingInProgress: true, error: undefined }),
        done: ({ transportationRequest }) => {
          const state = this.state.copyWith({ isLoadingInProgress: false });
          return transportationRequest ? withRequest(state, transportationRequest) : state;
        },
        failed: ({ failure }) =>
          this.state.copyWith({ isLoadingInProgress: false, error: failure }),
      },
    );
    this.sends(
      TransportationRequestSubmitted,
      ({ conversationId }) =>
        repository.storeTransportationRequest(conversationId, this.state.form),
      {
        during: () => this.state.copyWith({ isSubmittingInProgress: true, error: undefined }),
        done: (request) =>
          withRequest(this.state, request).copyWith({
            isSubmittingInProgress: false,
            isSubmittedSuccessfullyNow: true,
          }),
        failed: ({ failure }) =>
          this.state.copyWith({ isSubmittingInProgress: false, error: failure }),
      },
    );

    this.updates(FirstNameUpdated, (form, { text }) => form.copyWith({ firstName: text }));
    this.updates(LastNameUpdated, (form, { text }) => form.copyWith({ lastName: text }));
    this.updates(PhoneUpdated, (form, { text }) => form.copyWith({ phone: text }));
    this.updates(LengthUpdated, (form, { text }) => form.copyWith({ length: wholeNumberIn(text) }));
    this.updates(WidthUpdated, (form, { text }) => form.copyWith({ width: wholeNumberIn(text) }));
    this.updates(HeightUpdated, (form, { text }) => form.copyWith({ height: wholeNumberIn(text) }));
    this.updates(PickupPostalCodeUpdated, (form, { text }) =>
      form.copyWith({ pickupPostalCode: text }),
    );
    this.updates(DeliveryPostalCodeUpdated, (form, { text }) =>
      form.copyWith({ deliveryPostalCode: text }),
    );
    this.updates(CommentUpdated, (form, { text }) => form.copyWith({ comment: text }));
    this.updates(ConfirmDetailsUpdated, (form, { isConfirmed }) =>
      form.copyWith({ confirmDetails: isConfirmed }),
    );
  }

  private updates<Event extends TransportationRequestEvent>(
    type: TypeOf<Event>,
    change: (form: TransportationRequestForm, event: Event) => TransportationRequestForm,
  ): void {
    this.on(type, (event, emit) => {
      const form = change(this.state.form, event);
      emit(this.state.copyWith({ form, error: undefined }));
    });
  }
}

const wholeNumberIn = (text: string) => (/^\d+$/.test(text) ? Number(text) : 0);

import { Value } from "@/packages/equality/value";

export abstract class TransportationRequestEvent extends Value {}

abstract class OfConversation extends TransportationRequestEvent {
  constructor(readonly conversationId: string) {
    super();
  }
}
export class TransportationRequestFetched extends OfConversation {}
export class TransportationRequestSubmitted extends OfConversation {}

abstract class TextUpdated extends TransportationRequestEvent {
  constructor(readonly text: string) {
    super();
  }
}
export class FirstNameUpdated extends TextUpdated {}
export class LastNameUpdated extends TextUpdated {}
export class PhoneUpdated extends TextUpdated {}
export class LengthUpdated extends TextUpdated {}
export class WidthUpdated extends TextUpdated {}
export class HeightUpdated extends TextUpdated {}
export class PickupPostalCodeUpdated extends TextUpdated {}
export class DeliveryPostalCodeUpdated extends TextUpdated {}
export class CommentUpdated extends TextUpdated {}

export class ConfirmDetailsUpdated extends TransportationRequestEvent {
  constructor(readonly isConfirmed: boolean) {
    super();
  }
}

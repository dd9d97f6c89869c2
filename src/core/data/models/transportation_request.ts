import { bool, int, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { personName } from "./person_name";
import { postalCode } from "./postal_code";

/** A bulky item's transport, as two people in a conversation asked for it. */
export class TransportationRequestDTO extends record({
  id: text(),
  firstName: personName(),
  lastName: personName(),
  email: text(),
  phone: text(),
  comment: text().opt(),
  length: int(),
  width: int(),
  height: int(),
  pickupPostalCode: text(),
  deliveryPostalCode: text(),
  submitterId: text(),
}) {}

/** Anything but the confirmation may still be missing. */
export class TransportationRequestForm extends record({
  firstName: text().opt(),
  lastName: text().opt(),
  phone: text().opt(),
  length: int().opt(),
  width: int().opt(),
  height: int().opt(),
  pickupPostalCode: postalCode().opt(),
  deliveryPostalCode: postalCode().opt(),
  comment: text().opt(),
  confirmDetails: bool().or(false),
}) {}

/** Holds the request that was already made in the conversation, if any. */
export class TransportationRequestCreateFormDTO extends record({
  transportationRequest: of(() => TransportationRequestDTO).opt(),
}) {}

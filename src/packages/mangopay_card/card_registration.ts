import { custom, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

export class CardRegistration extends record({
  id: text().key("Id"),
  tag: text().key("Tag").opt(),
  creationDate: custom(Number).key("CreationDate"),
  userId: text().key("UserId"),
  accessKey: text().key("AccessKey"),
  preregistrationData: text().key("PreregistrationData"),
  registrationData: text().key("RegistrationData"),
  /** The buyer pays with this. */
  cardId: text().key("CardId"),
  cardType: text().key("CardType"),
  cardRegistrationUrl: text().key("CardRegistrationURL"),
  status: text().key("Status"),
  resultCode: text().key("ResultCode"),
  resultMessage: text().key("ResultMessage"),
  currency: text().key("Currency"),
}) {
  get isSuccessful(): boolean {
    return this.resultCode === "000000";
  }
}

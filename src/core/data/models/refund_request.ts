import { bool, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** Why a buyer wants the money back, and what the seller says to it. */
export class RefundRequest extends record({
  message: text().opt(),
  responseMessage: text().opt(),
  translatable: bool(),
}) {
  get hasMessage(): boolean {
    return Boolean(this.message);
  }

  get showTranslateButtonToSeller(): boolean {
    return this.translatable && this.hasMessage;
  }

  get showTranslateButtonToBuyer(): boolean {
    return this.translatable && Boolean(this.responseMessage);
  }
}

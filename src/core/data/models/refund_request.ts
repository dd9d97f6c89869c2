import { bool, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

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

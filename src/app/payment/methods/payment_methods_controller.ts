import { PaymentMethodDetails } from "@/core/data/models/payment_method";
import type { PaymentMethodsCubit } from "./payment_methods_cubit";

/**
 * Through this the container of a page that takes payments asks the page's `PaymentMethods` what the buyer
 * pays with. The page provides it above both:
 *
 *     provide(PaymentMethodsController, () => new PaymentMethodsController()),
 *     provide(RetryPaymentCubit, (read) => new RetryPaymentCubit(read(PaymentMethodsController))),
 */
export class PaymentMethodsController {
  private choice: PaymentMethodsCubit | undefined;

  /** Other amounts bring another choice. It gets the one before, to go on with what the buyer pays with. */
  register(choice: PaymentMethodsCubit): PaymentMethodsCubit | undefined {
    const before = this.choice;
    this.choice = choice;
    return before;
  }

  /**
   * Registers a card that was typed in; asked again, it gives the same card. The answer "none" says that
   * nothing is chosen, and a card without an id that there is none to pay with, of which the buyer is told.
   */
  getSelectedPaymentMethod(): Promise<PaymentMethodDetails> {
    return this.choice?.getPaymentMethodSelection() ?? Promise.resolve(PaymentMethodDetails.none);
  }

  /** Says that a way to pay has to be chosen, until one is. */
  setShowValidationError(isShown: boolean): void {
    this.choice?.setShowValidationError(isShown);
  }

  close(): void {
    this.choice = undefined;
  }
}

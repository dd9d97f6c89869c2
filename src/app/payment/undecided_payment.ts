import { UndecidedFailure } from "@/core/containers/once";

/** Money may have been sent: no answer came, and nobody can tell yet. */
export class UndecidedPayment extends UndecidedFailure {
  constructor(cause: unknown) {
    super(cause, "money_may_have_been_sent");
  }
}

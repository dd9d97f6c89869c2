import { RequestCubit } from "@/core/containers/request_cubit";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";

export class PaymentProcessingState extends Value {
  readonly isLoading: boolean = false;
  readonly completedPayment: boolean = false;
  /** Where the buyer's bank asks who is paying. */
  readonly secureRedirectUrl?: string;
  readonly errorMessage?: string;
  /** Without this, an error leaves open what became of the payment. */
  readonly hasFailed: boolean = false;
}

const initial = new PaymentProcessingState();

/** Finds out what became of an order's payment. */
export class PaymentProcessingCubit extends RequestCubit<PaymentProcessingState> {
  readonly authorizePayment = this.sends(
    (_: { allowRedirect: boolean }) =>
      longEnoughToRead(this.repository.authorizePaymentRequest(this.orderId)),
    {
      during: () => initial.copyWith({ isLoading: true }),
      done: ({ success, redirectUrl }, { allowRedirect }) => {
        if (redirectUrl && allowRedirect)
          return initial.copyWith({ secureRedirectUrl: redirectUrl });
        if (success && !redirectUrl) return initial.copyWith({ completedPayment: true });
        return initial.copyWith({ errorMessage: "something_went_wrong", hasFailed: !redirectUrl });
      },
      failed: (error) =>
        initial.copyWith({
          errorMessage: error.isRefusal ? error.failure.getError : "something_went_wrong",
        }),
    },
  );

  constructor(
    private readonly orderId: string,
    private readonly repository: Pick<Repository, "authorizePaymentRequest"> = locate("repository"),
  ) {
    super(initial);
    void this.authorizePayment({ allowRedirect: true });
  }
}

const shortestMs = 1500;

/** What is gone at once looks like a fault, even more so when money is at stake. */
async function longEnoughToRead<T>(answer: Promise<T>): Promise<T> {
  const shown = new Promise((resolve) => setTimeout(resolve, shortestMs));
  try {
    return await answer;
  } finally {
    await shown;
  }
}

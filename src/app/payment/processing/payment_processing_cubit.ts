import { RequestCubit } from "@/core/containers/request_cubit";
import type { AcceptPaymentResult } from "@/core/data/models/payment";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";

export class PaymentProcessingState extends Value {
  static override readonly toldOnce: News<PaymentProcessingState> = ["secureRedirectUrl"];

  readonly isLoading: boolean = false;
  readonly completedPayment: boolean = false;
  /** The buyer's bank asks there who is paying. */
  readonly secureRedirectUrl?: string;
  readonly errorMessage?: string;
  /** Without this flag, an error leaves open what became of the payment. */
  readonly hasFailed: boolean = false;
}

const initial = new PaymentProcessingState();

export class PaymentProcessingCubit extends RequestCubit<PaymentProcessingState> {
  readonly authorizePayment = this.sends(
    (_: { allowRedirect: boolean }) => longEnoughToRead(this.outcome()),
    {
      during: () => initial.copyWith({ isLoading: true }),
      done: ({ success, redirectUrl }, { allowRedirect }) => {
        if (redirectUrl && allowRedirect)
          return initial.copyWith({ secureRedirectUrl: redirectUrl });
        if (success && !redirectUrl) return initial.copyWith({ completedPayment: true });
        const hasFailed = success === false && !redirectUrl;
        return initial.copyWith({ errorMessage: "something_went_wrong", hasFailed });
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

  /** Asks again as long as the payment is being processed, up to a point. */
  private async outcome(): Promise<AcceptPaymentResult> {
    const deadline = performance.now() + patienceMs;
    for (;;) {
      const result = await this.repository.authorizePaymentRequest(this.orderId);
      const isKnown = result.success !== undefined || result.redirectUrl;
      if (isKnown || performance.now() >= deadline || this.isClosed) return result;
      await wait(pauseMs);
    }
  }
}

const patienceMs = 15_000;
const pauseMs = 1500;
const shortestMs = 1500;

const wait = (duration: number) => new Promise((resolve) => setTimeout(resolve, duration));

/** What is gone at once looks like a fault, even more so when money is at stake. */
async function longEnoughToRead<T>(answer: Promise<T>): Promise<T> {
  const shown = wait(shortestMs);
  try {
    return await answer;
  } finally {
    await shown;
  }
}

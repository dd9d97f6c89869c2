import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { AcceptPaymentResult } from "@/core/data/models/payment";
import { ApiResponseException, asResponseException } from "@/packages/zarnel_api/api_exception";
import { PaymentProcessingCubit } from "./payment_processing_cubit";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const bank = "https://bank.example";
const answer = (json: object) => AcceptPaymentResult.fromJson(json);

function refusal(status: number, body: object) {
  const request = asResponseException(undefined).request;
  const response = { status, body } as ApiResponseException["response"];
  return new ApiResponseException({ request, response });
}

/** The server answers each question with the next of these. */
function following(...answers: (() => AcceptPaymentResult)[]) {
  const authorizePaymentRequest = vi.fn(async () => {
    const next = answers.shift();
    if (!next) throw new Error("Nobody expected a question");
    return next();
  });
  const cubit = new PaymentProcessingCubit("7", { authorizePaymentRequest });
  return { cubit, authorizePaymentRequest };
}

const unknown = { errorMessage: "something_went_wrong", hasFailed: false };
const message = "Your bank says no";

describe("The outcome of a payment", () => {
  it.each([
    ["is paid", () => answer({ success: true }), { completedPayment: true }],
    [
      "is up to the bank before anything else",
      () => answer({ success: true, redirect_url: bank }),
      { completedPayment: false, secureRedirectUrl: bank },
    ],
    [
      "is refused",
      () => answer({ success: false }),
      { errorMessage: "something_went_wrong", hasFailed: true },
    ],
    [
      "isn't told for a reason",
      () => {
        throw refusal(412, { message, error: { code: "order_status_precondition_failed" } });
      },
      { errorMessage: message, hasFailed: false },
    ],
    [
      "isn't told at all",
      () => {
        throw refusal(500, { message });
      },
      unknown,
    ],
  ])("%s", async (_, given, outcome) => {
    const { cubit } = following(given);
    await vi.advanceTimersByTimeAsync(1499);
    expect(cubit.state.isLoading).toBe(true);
    await vi.advanceTimersByTimeAsync(1);
    expect(cubit.state).toMatchObject({ isLoading: false, ...outcome });
  });

  it.each([
    ["after a while", 3, { completedPayment: true }],
    ["never", 99, unknown],
  ])(
    "is looked for while the payment is being processed, and found %s",
    async (_, looks, outcome) => {
      const processing = () => answer({ order: { id: "7" } });
      const { cubit } = following(...Array(looks).fill(processing), () =>
        answer({ success: true }),
      );
      await vi.advanceTimersByTimeAsync(4400);
      expect(cubit.state).toMatchObject({ isLoading: true, errorMessage: undefined });
      await vi.advanceTimersByTimeAsync(looks === 3 ? 100 : 12_000);
      expect(cubit.state).toMatchObject({ isLoading: false, ...outcome });
    },
  );

  it("is asked for once at a time, and leads to the bank only once", async () => {
    const toBank = () => answer({ success: false, redirect_url: bank });
    const { cubit, authorizePaymentRequest } = following(toBank, toBank);
    void cubit.authorizePayment({ allowRedirect: true });
    await vi.advanceTimersByTimeAsync(1500);
    expect(authorizePaymentRequest).toHaveBeenCalledTimes(1);

    void cubit.authorizePayment({ allowRedirect: false });
    await vi.advanceTimersByTimeAsync(1500);
    expect(cubit.state).toMatchObject(unknown);
    expect(cubit.state.secureRedirectUrl).toBeUndefined();
  });
});

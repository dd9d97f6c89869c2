import { expect, it, vi } from "vitest";
import { ReviewOptions } from "@/core/data/models/reviews";
import { eventually } from "@/core/testing/eventually";
import {
  TransactionReviewRequestFormCubit,
  TransactionReviewRequestFormState,
} from "./review_request_form_cubit";

const points = (count: number) =>
  Array.from({ length: count }, (_, value) => ({ value: `${value}`, label: `Point ${value}` }));

it("lets people choose up to five points of a kind, or as many as there are", () => {
  const reviewOptions = ReviewOptions.fromJson({ positive: points(7), negative: points(3) });
  const state = new TransactionReviewRequestFormState({} as never).copyWith({ reviewOptions });
  expect([state.maxPositiveReviewsSelected, state.maxNegativeReviewsSelected]).toEqual([5, 3]);
});

it("sends one review, also when it can't be shown afterwards", async () => {
  const request = { id: "1", isPending: true };
  const getReviewRequest = vi
    .fn()
    .mockResolvedValueOnce(request)
    .mockRejectedValueOnce(new Error("offline"))
    .mockResolvedValueOnce({ ...request, currentUserReview: { rating: 4 } });
  const submitReviewRequestForm = vi.fn().mockResolvedValue(undefined);
  const cubit = new TransactionReviewRequestFormCubit("1", {
    getReviewRequest,
    getReviewRequestForm: async () => new ReviewOptions({}),
    submitReviewRequestForm,
  });
  expect(cubit.state.canSubmitReview).toBe(false);
  cubit.ratingUpdated(4);
  await cubit.submitReviewRequestForm();
  expect(cubit.state).toMatchObject({ isSubmitted: true, isOutdated: true });
  expect(cubit.state.loadFailure).toBeDefined();
  await cubit.retry();
  expect(cubit.state.isOutdated).toBe(false);
  expect(submitReviewRequestForm).toHaveBeenCalledTimes(1);
});

it("offers points once a second attempt has reached the marketplace", async () => {
  const offline = () => vi.fn().mockRejectedValueOnce(new Error("offline"));
  const cubit = new TransactionReviewRequestFormCubit("1", {
    getReviewRequest: offline().mockResolvedValue({ id: "1", isPending: true }),
    getReviewRequestForm: offline().mockResolvedValue(
      ReviewOptions.fromJson({ positive: points(7), negative: points(3) }),
    ),
    submitReviewRequestForm: vi.fn(),
  });
  await eventually(() => expect(cubit.state.loadFailure).toBeDefined());
  await cubit.retry();
  await eventually(() => expect(cubit.state.maxPositiveReviewsSelected).toBe(5));
});

it("shows a review whose answer was lost", async () => {
  const written = { id: "1", isPending: true, currentUserReview: { rating: 4 } };
  const cubit = new TransactionReviewRequestFormCubit("1", {
    getReviewRequest: vi.fn().mockResolvedValueOnce({ id: "1" }).mockResolvedValue(written),
    getReviewRequestForm: async () => new ReviewOptions({}),
    submitReviewRequestForm: vi.fn().mockRejectedValue(new Error("timeout")),
  });
  await cubit.submitReviewRequestForm();
  expect(cubit.state.reviewRequest).toEqual(written);
});

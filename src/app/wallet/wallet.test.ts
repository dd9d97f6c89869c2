import { afterAll, beforeAll, beforeEach, describe, expect, it, test, vi } from "vitest";
import {
  type PaymentProfileCubit,
  PaymentProfileSuccess,
} from "@/app/payment/profile/payment_profile_cubit";
import { Asset } from "@/core/data/media/asset";
import { MoneyAmount } from "@/core/data/models/money_amount";
import { KycStatus, PaymentProfile } from "@/core/data/models/payment_profile";
import { replaceServices, type Services } from "@/core/locator";
import {
  createTestServices,
  type Marketplace,
  startTestMarketplace,
} from "@/core/testing/test_marketplace";
import { Cubit } from "@/packages/bloc/cubit";
import { pathOf } from "@/platform/files/object_path";
import { DonationCreationCubit } from "./donations/donation_creation_cubit";
import { KycSubmissionCubit } from "./identity/kyc_submission_cubit";
import { PaymentProfileEditCubit } from "./identity/payment_profile_edit_cubit";
import { UserWithdrawalOrderOverviewCubit } from "./payouts/user_withdrawal_order_overview_cubit";

let marketplace: Marketplace;
let repository: Services["repository"];

beforeAll(async () => {
  vi.spyOn(console, "error").mockReturnValue();
  marketplace = await startTestMarketplace();
  const services = createTestServices();
  replaceServices(services);
  ({ repository } = services);
});
afterAll(() => marketplace.close());
beforeEach(async () => {
  marketplace.world.reset();
  const { accessToken = "" } = await repository.authenticate("zarnel123", "maria@zarnel.test");
  await repository.persistToken(accessToken);
});

describe("a payout", () => {
  const path = "/payments/withdrawals";
  const payouts = () =>
    [...marketplace.world.payouts.values()].filter(({ status }) => status === "in_progress");

  async function open() {
    const cubit = new UserWithdrawalOrderOverviewCubit(repository, [0]);
    await cubit.calculateWithdrawalOrder(undefined);
    return cubit;
  }

  it.each([
    ["is answered", undefined, { withdrawnAmount: MoneyAmount.fromCents(5000) }, 1],
    [
      "has an answer that nobody can read",
      { answer: "half" },
      { withdrawnAmount: MoneyAmount.fromCents(5000) },
      1,
    ],
    ["never arrives", { answer: "drop" }, { submissionError: "money_was_not_sent" }, 0],
    [
      "is refused",
      { status: 422, code: "withdrawal_in_progress", message: "One is running" },
      { submissionError: "One is running" },
      0,
    ],
  ] as const)("that %s is told as it is, and two taps send one", async (_, fault, told, count) => {
    const cubit = await open();
    if (fault) marketplace.world.fail({ path, method: "POST", times: 1, ...fault });
    await Promise.all([cubit.submitWithdrawalOrder(), cubit.submitWithdrawalOrder()]);
    expect(cubit.state).toMatchObject({ isSubmiting: false, isOutcomeUnknown: false, ...told });
    expect(payouts()).toHaveLength(count);

    if (count === 1) return;
    await cubit.submitWithdrawalOrder();
    expect(payouts()).toMatchObject([{ amount: 5000 }]);
  });

  it("of which nothing can be learnt isn't sent again before the history has told", async () => {
    const cubit = await open();
    marketplace.world.fail({ path, method: "POST", times: 1, answer: "half" });
    const hearing = cubit.stream.subscribe(({ isOutcomeUnknown }) => {
      if (!isOutcomeUnknown) return;
      hearing.unsubscribe();
      marketplace.world.fail({ path, method: "GET", times: 1, status: 500 });
    });
    await cubit.submitWithdrawalOrder();
    expect(cubit.state.submissionError).toBe("money_may_have_been_sent");
    await cubit.submitWithdrawalOrder();
    expect(cubit.state.withdrawnAmount?.finalCost).toBe(5000);
    expect(payouts()).toHaveLength(1);
  });

  it("that the bank refused at once is no success", async () => {
    const { withdrawalOrders } = await repository.fetchWithdrawalOrders();
    const refused = withdrawalOrders.find(({ status }) => status === "unsuccessful");
    const refusing = Object.create(repository, { submitWithdrawalOrder: { value: () => refused } });
    const cubit = new UserWithdrawalOrderOverviewCubit(refusing);
    await cubit.calculateWithdrawalOrder(undefined);
    await cubit.submitWithdrawalOrder();
    expect(cubit.state).toMatchObject({ submissionError: "payout_unsuccessful" });
    expect(cubit.state.withdrawnAmount).toBeUndefined();
  });
});

test("the donation that is shown is the one that is sent, once", async () => {
  const cubit = new DonationCreationCubit(repository, [0]);
  await cubit.fetchDonationData(MoneyAmount.fromCents(50)); // less than the smallest
  expect(cubit.state.donationAmount.amountInEuroFormatted).toBe("€ 1,00");
  const path = "/payments/donations";
  marketplace.world.fail({ path, method: "POST", times: 1, answer: "half" });
  await Promise.all([cubit.donate(), cubit.donate()]);
  expect(cubit.state.successfulDonation).toBe(true);
  const made = [...marketplace.world.donations.values()].map(({ amount }) => amount);
  expect(made).toEqual([300, 100]);
});

test("a donation that reaches the server late isn't made a second time", async () => {
  const cubit = new DonationCreationCubit(repository, [0]);
  await cubit.fetchDonationData(undefined);
  const before = marketplace.world.donations.size;
  marketplace.world.fail({
    path: "/payments/donations",
    method: "POST",
    times: 1,
    answer: "drop",
  });
  await cubit.donate();
  expect(cubit.state.error?.message).toBe("money_was_not_sent");

  await repository.donate(cubit.state.donationAmount, cubit.state.donationData?.charity.id ?? "");
  await cubit.donate();
  expect(cubit.state.successfulDonation).toBe(true);
  expect(marketplace.world.donations.size).toBe(before + 1);
});

/** The owner of the profile, as other pages see it. */
class Profiles extends Cubit<PaymentProfileSuccess> {
  updatePaymentProfile(profile: PaymentProfile): void {
    this.emit(new PaymentProfileSuccess(profile));
  }

  async refreshPaymentProfile(): Promise<void> {}
}

const verified = PaymentProfile.empty.copyWith({
  firstName: "Maria",
  lastName: "Papadopoulou",
  birthday: new Date(1988, 3, 21),
  kycStatus: new KycStatus({ value: "REGULAR", label: "", pendingValidation: false }),
});

test("a profile's edits outlive a change made elsewhere, and the rest follows it", async () => {
  const profiles = new Profiles(new PaymentProfileSuccess(verified));
  const cubit = new PaymentProfileEditCubit(verified, profiles as unknown as PaymentProfileCubit, {
    completePaymentProfile: async (profile) => profile,
  });
  cubit.updateProfile({ countryOfResidence: "CY" });
  expect(cubit.state).toMatchObject({ canSubmit: true, shouldAskForConfirmation: false });
  cubit.updateProfile({ lastName: "P" });
  expect(cubit.state).toMatchObject({ canSubmit: false, shouldAskForConfirmation: true });
  cubit.updateProfile({ lastName: "Papadopoulou" });
  expect(cubit.state).toMatchObject({ canSubmit: true, shouldAskForConfirmation: false });

  profiles.updatePaymentProfile(verified.copyWith({ firstName: "Mary" }));
  await cubit.submitProfileUpdate();
  const expected = { firstName: "Mary", countryOfResidence: "CY" };
  expect(profiles.state.paymentProfile).toMatchObject(expected);
  expect(cubit.state).toMatchObject({ isUpdated: true, canSubmit: false });
});

test("what is typed while the identity is being saved is saved too before the documents' turn", async () => {
  const profiles = new Profiles(new PaymentProfileSuccess(verified));
  const cubit = new KycSubmissionCubit(profiles, {
    completePaymentProfile: async (profile) => profile,
    submitKycDocuments: async () => {},
  });
  const saving = cubit.submit();
  cubit.updateProfile({ firstName: "Mary" });
  await saving;
  expect(cubit.state).toMatchObject({ step: "paymentProfile", isSubmitting: false });
  await cubit.submit();
  expect(cubit.state.step).toBe("kycForm");
  expect(profiles.state.paymentProfile.firstName).toBe("Mary");
});

test("only pictures of the chosen document are sent, and none of them stays", async () => {
  const sent: (Asset | undefined)[] = [];
  const profiles = new Profiles(new PaymentProfileSuccess(verified));
  const cubit = new KycSubmissionCubit(profiles, {
    completePaymentProfile: async (profile) => profile,
    submitKycDocuments: async (...pages) => void sent.push(...pages),
  });
  const picture = () => new Asset({ path: pathOf(new Blob(["a face"]), "a.jpg") });
  const [front, back, better] = [picture(), picture(), picture()];
  const isThere = ({ path }: Asset) =>
    fetch(path.replace(/#.*/, "")).then(
      () => true,
      () => false,
    );

  await Promise.all([cubit.submit(), cubit.submit()]);
  expect(cubit.state.step).toBe("kycForm");
  cubit.setPicture("frontPage", front);
  await cubit.submit(); // the back is missing
  cubit.setPicture("backPage", back);
  cubit.setPicture("frontPage", better);
  expect(await isThere(front)).toBe(false);
  cubit.setDocumentType("passport");
  const best = picture();
  const taking = cubit.takePicture("frontPage", async () => best);
  await cubit.submit(); // the better one isn't the one that is meant any more
  await taking;
  await cubit.submit();
  expect(sent).toEqual([best, undefined]);

  const late = picture();
  const takingLate = cubit.takePicture("frontPage", async () => late);
  cubit.close();
  await takingLate;
  expect(await Promise.all([back, better, best, late].map(isThere))).toEqual(Array(4).fill(false));
});

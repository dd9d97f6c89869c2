import { afterEach, beforeEach, describe, expect, it, test, vi } from "vitest";
import {
  type PaymentProfileCubit,
  PaymentProfileSuccess,
} from "@/app/payment/profile/payment_profile_cubit";
import { Asset } from "@/core/data/media/asset";
import { MoneyAmount } from "@/core/data/models/money_amount";
import { KycStatus, PaymentProfile } from "@/core/data/models/payment_profile";
import { eventually } from "@/core/testing/eventually";
import { signInAs, startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";
import { Cubit } from "@/packages/bloc/cubit";
import { observeBlocs } from "@/packages/bloc/observer";
import {
  noRequest,
  UnauthorizedFailure,
  ValidationFailure,
} from "@/packages/zarnel_api/api_exception";
import { pathOf } from "@/platform/files/object_path";
import { preferences } from "@/platform/preferences";
import { DonationCreationCubit } from "./donations/donation_creation_cubit";
import { KycSubmissionCubit } from "./identity/kyc_submission_cubit";
import { PaymentProfileEditCubit } from "./identity/payment_profile_edit_cubit";
import { UserWithdrawalOrderOverviewCubit } from "./payouts/user_withdrawal_order_overview_cubit";

const marketplace = await startTestMarketplace();
const { repository } = startTestServices();
/** The owner of the wallet. What the device keeps of a payout is hers alone, so that each test has another. */
let owner = "";

beforeEach(async () => {
  marketplace.world.reset();
  owner = crypto.randomUUID();
  await signInAs("maria");
});

/** Whoever is told nothing for a minute may send anew. */
function aMinuteLater() {
  const later = performance.now() + 60_000;
  vi.spyOn(performance, "now").mockReturnValue(later);
}
const day = 24 * 60 * 60 * 1000;

afterEach(() => void vi.restoreAllMocks());

describe("a payout", () => {
  const path = "/payments/withdrawals";
  const payouts = () =>
    [...marketplace.world.payouts.values()].filter(({ status }) => status === "in_progress");
  const withdrawnAmount = MoneyAmount.fromCents(5000);
  const doubt = "money_may_have_been_sent";

  /** Each opening is another page, tab or run of the app. */
  async function open() {
    const cubit = new UserWithdrawalOrderOverviewCubit(owner, repository, [0]);
    await cubit.calculateWithdrawalOrder(undefined);
    return cubit;
  }

  it.each([
    ["is answered", undefined, { withdrawnAmount }, 1],
    ["has an answer that nobody can read", { answer: "half" }, { withdrawnAmount }, 1],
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
    expect(cubit.state).toMatchObject({ isSubmiting: false, doubt: undefined, ...told });
    expect(payouts()).toHaveLength(count);
    if (count === 0) await cubit.submitWithdrawalOrder();
    expect(payouts()).toMatchObject([{ amount: 5000 }]);
  });

  it("that the browser has sent twice, since the line broke, is told as done", async () => {
    const submitWithdrawalOrder: typeof repository.submitWithdrawalOrder = async (...given) => {
      await repository.submitWithdrawalOrder(...given);
      return repository.submitWithdrawalOrder(...given);
    };
    const breaking = Object.create(repository, {
      submitWithdrawalOrder: { value: submitWithdrawalOrder },
    });
    const cubit = new UserWithdrawalOrderOverviewCubit(owner, breaking, [0]);
    await cubit.calculateWithdrawalOrder(undefined);
    await cubit.submitWithdrawalOrder();
    expect(cubit.state).toMatchObject({ withdrawnAmount, submissionError: undefined });
  });

  it.each([
    ["never arrives", { answer: "drop" }],
    ["takes the server too long", { status: 408 }],
  ] as const)("that %s is sent again only when it can't come any more", async (_, fault) => {
    const first = await open();
    marketplace.world.fail({ path, method: "POST", times: 1, ...fault });
    await first.submitWithdrawalOrder();
    const second = await open();
    const putRight = Date.now() + day;
    vi.spyOn(Date, "now").mockReturnValue(putRight);
    await second.submitWithdrawalOrder();
    expect([first.state, second.state]).toMatchObject([{ doubt }, { doubt }]);
    expect(payouts()).toEqual([]);

    aMinuteLater();
    await second.submitWithdrawalOrder();
    expect(second.state).toMatchObject({ withdrawnAmount, doubt: undefined });
    expect(payouts()).toHaveLength(1);
  });

  it.each([
    ["can't be read", () => "{", [withdrawnAmount]],
    [
      "seems to lie ahead, since the phone's clock was put back,",
      () => JSON.stringify({ amount: 2000, sent_at: new Date(Date.now() + day) }),
      [undefined, withdrawnAmount],
    ],
  ])(
    "after one of an earlier run that %s is held up for a minute at most",
    async (_, stored, told) => {
      await preferences.write(`open_payout/${owner}`, stored());
      const cubit = await open();
      for (const amount of told) {
        await cubit.submitWithdrawalOrder();
        expect(cubit.state.withdrawnAmount).toEqual(amount);
        aMinuteLater();
      }
      expect(payouts()).toHaveLength(1);
    },
  );

  it.each([
    ["fails", { status: 500, times: 2 }],
    ["is asked too often", { status: 429, times: 8 }],
  ])("isn't sent again before the history has told, when that %s", async (_, fault) => {
    const cubit = await open();
    marketplace.world.fail({ path, method: "POST", times: 1, answer: "half" });
    const hearing = cubit.stream.subscribe((state) => {
      if (!state.doubt) return;
      hearing.unsubscribe();
      marketplace.world.fail({ path, method: "GET", ...fault });
    });
    await cubit.submitWithdrawalOrder();
    aMinuteLater();
    await cubit.submitWithdrawalOrder();
    expect(cubit.state.doubt).toBe(doubt);
    await cubit.submitWithdrawalOrder();
    expect(cubit.state.withdrawnAmount).toEqual(withdrawnAmount);
    expect(payouts()).toHaveLength(1);
  });

  it("in doubt leaves whoever's session has ended to sign in", async () => {
    const cubit = await open();
    marketplace.world.fail({ path, method: "POST", times: 1, answer: "drop" });
    await cubit.submitWithdrawalOrder();
    expect(cubit.state.doubt).toBe(doubt);
    await repository.logout(undefined);
    const onError = vi.fn();
    observeBlocs({ onError });
    await cubit.submitWithdrawalOrder();
    observeBlocs({});
    expect(cubit.state.doubt).toBeUndefined();
    expect(onError).toHaveBeenCalledWith(cubit, expect.any(UnauthorizedFailure));
  });

  it("that never arrives isn't taken for an earlier one of the same amount", async () => {
    const earlier = await open();
    await earlier.submitWithdrawalOrder();
    for (const payout of payouts()) {
      Object.assign(payout, { status: "successful" });
      marketplace.world.wallets.of(payout.owner).balance = 5000;
    }
    const cubit = await open();
    marketplace.world.fail({ path, method: "POST", times: 1, answer: "drop" });
    await cubit.submitWithdrawalOrder();
    expect(cubit.state).toMatchObject({ doubt, withdrawnAmount: undefined });
  });

  it("goes out although an entry of the history can't be read", async () => {
    const cubit = await open();
    marketplace.world.fail({ path, method: "GET", without: ["withdrawal_orders.0.created_at"] });
    await cubit.submitWithdrawalOrder();
    expect(cubit.state.withdrawnAmount).toEqual(withdrawnAmount);
  });

  describe("after others of which none can be read", () => {
    const letThereBe = (count: number, missing = "created_at") => {
      const { payouts } = marketplace.world;
      const [any] = payouts.values();
      payouts.clear();
      if (any) for (let n = 0; n < count; n++) payouts.add({ ...any });
      const without = Array.from({ length: 36 }, (_, n) => `withdrawal_orders.${n}.${missing}`);
      marketplace.world.fail({ path, method: "GET", times: 99, without });
    };

    it.each(["created_at", "declared_amount"])(
      "for want of %s, goes out, and isn't sent again when its answer is lost",
      async (missing) => {
        letThereBe(1, missing);
        const cubit = await open();
        marketplace.world.fail({ path, method: "POST", answer: "half" });
        await cubit.submitWithdrawalOrder();
        expect(cubit.state.doubt).toBe(doubt);
        aMinuteLater();
        await cubit.submitWithdrawalOrder();
        expect(cubit.state).toMatchObject({ doubt: withdrawnAmount, withdrawnAmount: undefined });
        expect(payouts()).toHaveLength(1);
      },
    );

    it("stays when there may be more of them", async () => {
      letThereBe(37);
      const cubit = await open();
      await cubit.submitWithdrawalOrder();
      expect(cubit.state.submissionError).toBe("something_went_wrong");
      expect(payouts()).toEqual([]);
    });
  });

  it.each(["told at once", "found in the history"])(
    "that the bank refused, %s, is no success",
    async (how) => {
      const submitWithdrawalOrder: typeof repository.submitWithdrawalOrder = async (...given) => {
        const order = await repository.submitWithdrawalOrder(...given);
        for (const payout of payouts()) payout.status = "unsuccessful";
        if (how === "told at once") return order.copyWith({ status: "unsuccessful" });
        throw new Error("The answer is lost");
      };
      const refusing = Object.create(repository, {
        submitWithdrawalOrder: { value: submitWithdrawalOrder },
      });
      const cubit = new UserWithdrawalOrderOverviewCubit(owner, refusing, [0]);
      await cubit.calculateWithdrawalOrder(undefined);
      await cubit.submitWithdrawalOrder();
      expect(cubit.state.submissionError).toBe("payout_unsuccessful");
      expect(cubit.state.withdrawnAmount).toBeUndefined();
    },
  );

  it("stays as large as it was chosen, and whole, when its bank account is chosen", async () => {
    const maria = marketplace.world.people.withEmail("maria@zarnel.test");
    if (maria) marketplace.world.wallets.of(maria).balance = 70_000;
    const cubit = await open();
    const chosen = MoneyAmount.fromCents(60_000);
    const details = await repository.fetchWithdrawalOrderOverviewDetails(undefined, chosen);
    cubit.updateWithdrawalDetails(details);
    cubit.switchMultipleInstallmentsOption(false);
    await cubit.calculateWithdrawalOrder(details.bankAccount?.id);
    expect(cubit.state.installments).toBeDefined();
    const sending = cubit.submitWithdrawalOrder();
    cubit.switchMultipleInstallmentsOption(true); // That comes too late.
    await sending;
    expect(cubit.state.hasInstallmentsOptionEnabled).toBe(false);
    expect(payouts()).toMatchObject([{ amount: 60_000, isInInstallments: false }]);
  });

  it("isn't sent from a balance below the smallest", async () => {
    const maria = marketplace.world.people.withEmail("maria@zarnel.test");
    if (maria) marketplace.world.wallets.of(maria).balance = 999;
    const cubit = await open();
    await cubit.submitWithdrawalOrder();
    expect(cubit.state.unreachedMinimum?.finalCost).toBe(1000);
    expect(payouts()).toEqual([]);
  });
});

describe("a donation", () => {
  const path = "/payments/donations";
  const made = () => [...marketplace.world.donations.values()].map(({ amount }) => amount);

  it.each([
    ["was made", true, { successfulDonation: true }],
    ["wasn't made", false, { error: expect.any(ValidationFailure), doubt: undefined }],
  ])(
    "that is refused without a word and %s is told as it is, and sent once",
    async (_, isMade, told) => {
      const response = { status: 422, body: {} } as never;
      const donate: typeof repository.donate = async (...given) => {
        if (isMade) await repository.donate(...given);
        throw new ValidationFailure({ request: noRequest, response });
      };
      const refusing = Object.create(repository, { donate: { value: donate } });
      const cubit = new DonationCreationCubit(owner, refusing, [0]);
      await cubit.fetchDonationData(undefined);
      const before = made().length;
      await cubit.donate();
      expect(cubit.state).toMatchObject(told);
      expect(made()).toHaveLength(before + Number(isMade));
    },
  );

  test("that the answer denies isn't told as done", async () => {
    const cubit = new DonationCreationCubit(owner, repository, [0]);
    await cubit.fetchDonationData(undefined);
    const send = globalThis.fetch;
    vi.spyOn(globalThis, "fetch").mockImplementation(async (url, init) =>
      init?.method === "POST" ? new Response('{"success":false}') : send(url, init),
    );
    await cubit.donate();
    expect(cubit.state.successfulDonation).toBeUndefined();
    expect(cubit.state).toMatchObject({ error: { isRefusal: true }, doubt: undefined });
  });

  test("that the browser has sent twice, for which the balance was too small, is told as done", async () => {
    const maria = marketplace.world.people.withEmail("maria@zarnel.test");
    if (maria) marketplace.world.wallets.of(maria).balance = 700;
    const donate: typeof repository.donate = async (...given) => {
      await repository.donate(...given);
      return repository.donate(...given);
    };
    const breaking = Object.create(repository, { donate: { value: donate } });
    const cubit = new DonationCreationCubit(owner, breaking, [0]);
    await cubit.fetchDonationData(undefined);
    await cubit.donate();
    expect(cubit.state).toMatchObject({ successfulDonation: true, error: undefined });
  });

  test("is sent as it is shown, once", async () => {
    const cubit = new DonationCreationCubit(owner, repository, [0]);
    await cubit.fetchDonationData(MoneyAmount.fromCents(50)); // That is less than the smallest donation.
    expect(cubit.state.donationAmount.amountInEuroFormatted).toBe("€\u00A01,00");
    marketplace.world.fail({ path, method: "POST", times: 1, answer: "half" });
    await Promise.all([cubit.donate(), cubit.donate()]);
    expect(cubit.state).toMatchObject({ successfulDonation: true, doubt: undefined });
    expect(made()).toEqual([300, 100]);
  });

  test("that reaches the server late isn't made a second time", async () => {
    const cubit = new DonationCreationCubit(owner, repository, [0]);
    await cubit.fetchDonationData(undefined);
    const before = made();
    marketplace.world.fail({ path, method: "POST", times: 1, answer: "drop" });
    await cubit.donate();
    expect(cubit.state).toMatchObject({ isLoading: false, doubt: "money_may_have_been_sent" });

    const { donationAmount, donationData } = cubit.state;
    await repository.donate(donationAmount, donationData?.charity.id ?? "");
    await cubit.donate();
    expect(cubit.state.successfulDonation).toBe(true);
    expect(made()).toEqual([...before, donationAmount.finalCost]);
  });

  test("that reaches the server late is never taken for the next one", async () => {
    const open = async (cents: number) => {
      const cubit = new DonationCreationCubit(owner, repository, [0]);
      await cubit.fetchDonationData(MoneyAmount.fromCents(cents));
      return cubit;
    };
    const before = made();
    const first = await open(200);
    marketplace.world.fail({ path, method: "POST", times: 1, answer: "drop" });
    await first.donate();

    const next = await open(150);
    await next.donate();
    await next.fetchDonationData(next.state.donationAmount); // Choosing an amount decides nothing.
    expect(next.state.doubt).toBe("money_may_have_been_sent");
    expect(made()).toEqual(before);

    const { donationAmount, donationData } = first.state;
    await repository.donate(donationAmount, donationData?.charity.id ?? "");
    await next.donate();
    expect(next.state).toMatchObject({ doubt: donationAmount, successfulDonation: undefined });
    expect(made()).toEqual([...before, 200]);
    await next.donate();
    expect(next.state).toMatchObject({ doubt: undefined, successfulDonation: true });
    expect(made()).toEqual([...before, 200, 150]);
  });

  test.each([
    ["is new there", []],
    ["pushes another such one off the first page", ["donations.35.charity"]],
  ])(
    "whose entry can't be read and %s isn't taken for one that never arrived",
    async (_, without) => {
      const { donations } = marketplace.world;
      const [any = expect.fail()] = donations.values();
      while (donations.size < 36) donations.add({ ...any });
      const cubit = new DonationCreationCubit(owner, repository, [0]);
      await cubit.fetchDonationData(undefined);
      const before = made();
      marketplace.world.fail({ path, method: "GET", without });
      marketplace.world.fail({ path, method: "POST", answer: "drop" });
      await cubit.donate();

      const { donationAmount, donationData } = cubit.state;
      await repository.donate(donationAmount, donationData?.charity.id ?? "");
      marketplace.world.fail({ path, method: "GET", times: 2, without: ["donations.0.charity"] });
      aMinuteLater();
      await cubit.donate();
      expect(cubit.state).toMatchObject({ doubt: donationAmount, successfulDonation: undefined });
      expect(made()).toEqual([...before, donationAmount.finalCost]);
      await cubit.donate();
      expect(cubit.state).toMatchObject({ doubt: undefined, successfulDonation: true });
    },
  );

  test("isn't made a second time by its page once another tab has told that it arrived", async () => {
    const tabs = [1, 2].map(() => new DonationCreationCubit(owner, repository, [0]));
    const [first, second] = tabs as [DonationCreationCubit, DonationCreationCubit];
    await Promise.all(tabs.map((tab) => tab.fetchDonationData(undefined)));
    const before = made().length;
    marketplace.world.fail({ path, method: "POST", answer: "drop" });
    await first.donate();
    const { donationAmount, donationData } = first.state;
    await repository.donate(donationAmount, donationData?.charity.id ?? "");
    await second.donate();
    expect(second.state.doubt).toEqual(donationAmount);
    await first.donate();
    expect(first.state).toMatchObject({ doubt: undefined, successfulDonation: true });
    expect(made()).toHaveLength(before + 1);
  });

  test("stays in doubt although an earlier one of another tab is answered by now", async () => {
    const tabs = [1, 2].map(() => new DonationCreationCubit(owner, repository, [0]));
    const [slow, quick] = tabs as [DonationCreationCubit, DonationCreationCubit];
    await Promise.all(tabs.map((tab) => tab.fetchDonationData(undefined)));
    const before = made().length;
    marketplace.world.fail({ path, method: "POST", lateness: 1500 });
    const answering = slow.donate();
    await eventually(() => expect(made()).toHaveLength(before + 1));
    await quick.donate();
    marketplace.world.fail({ path, method: "POST", answer: "drop" });
    await quick.donate();
    await answering;
    await quick.donate();
    expect(quick.state.doubt).toBe("money_may_have_been_sent");
    expect(made()).toHaveLength(before + 1);
  });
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
    getKYCStatus: async () => "no_kyc_doc_exists",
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
    getKYCStatus: async () => "no_kyc_doc_exists",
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
  await cubit.submit(); // The back is missing.
  cubit.setPicture("backPage", back);
  cubit.setPicture("frontPage", better);
  expect(await isThere(front)).toBe(false);
  cubit.setDocumentType("passport");
  const best = picture();
  const taking = cubit.takePicture("frontPage", async () => best);
  await cubit.submit(); // The better one isn't the one that is meant any more.
  await taking;
  await cubit.submit();
  expect(sent).toEqual([best, undefined]);

  const late = picture();
  const takingLate = cubit.takePicture("frontPage", async () => late);
  cubit.close();
  await takingLate;
  expect(await Promise.all([back, better, best, late].map(isThere))).toEqual(Array(4).fill(false));
});

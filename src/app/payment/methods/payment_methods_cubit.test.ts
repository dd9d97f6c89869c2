import { afterEach, describe, expect, it, vi } from "vitest";
import { MoneyAmount } from "@/core/data/models/money_amount";
import { PaymentMethodDetails } from "@/core/data/models/payment_method";
import { signInAs, startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";
import { PaymentMethodsController } from "./payment_methods_controller";
import { PaymentMethodsCubit, type PaymentMethodsState } from "./payment_methods_cubit";

const marketplace = await startTestMarketplace();
startTestServices();

afterEach(() => marketplace.world.reset());
/** Gives what the page of a buyer has, and all that its payment methods showed. */
async function choosing(cardCovered = 1000, controller = new PaymentMethodsController()) {
  await signInAs("maria");
  const cubit = new PaymentMethodsCubit({
    controller,
    cardCovered: MoneyAmount.fromCents(cardCovered),
    loadsSavedCards: false,
    clientId: async () => "zarnel",
  });
  const states: PaymentMethodsState[] = [];
  cubit.stream.subscribe((state) => states.push(state));
  const type = (cardNumber: string) => {
    cubit.paymentMethodSelected(PaymentMethodDetails.newCard);
    cubit.updateCard({ cardNumber, cvx: "123", expirationDate: "08/99" });
  };
  return { controller, cubit, states, type };
}

const nothingToPayWith = PaymentMethodDetails.card();
const good = "4111  1111  1111  1111";

describe("The choice of a way to pay", () => {
  it("begins with the first saved card, or with the wallet when that pays everything", async () => {
    const { cubit, controller } = await choosing();
    await cubit.cardDetailsRequested();
    const card = PaymentMethodDetails.card(cubit.state.cardDetails[0]?.id);
    expect(await controller.getSelectedPaymentMethod()).toEqual(card);

    const paid = await choosing(0);
    await paid.cubit.cardDetailsRequested();
    expect(paid.cubit.state.cardDetails).toHaveLength(1);
    expect(await paid.controller.getSelectedPaymentMethod()).toBe(PaymentMethodDetails.wallet);
  });

  it.each([{ status: 403 }, { answer: "nonsense" as const }])(
    "leaves the other ways when the saved cards can't be had: %j",
    async (fault) => {
      marketplace.world.fail({ path: "/payments/cards", ...fault });
      const { cubit, controller } = await choosing();
      await cubit.cardDetailsRequested();
      expect(cubit.state).toMatchObject({ isLoadInProgress: false, error: expect.anything() });
      expect(await controller.getSelectedPaymentMethod()).toBe(PaymentMethodDetails.none);
    },
  );

  it("says that something has to be chosen until it is", async () => {
    const { cubit, controller } = await choosing();
    controller.setShowValidationError(true);
    expect(cubit.state.showValidationError).toBe(true);
    cubit.paymentMethodSelected(PaymentMethodDetails.paypal);
    expect(cubit.state.showValidationError).toBe(false);

    const another = await choosing();
    another.controller.setShowValidationError(true);
    await another.cubit.cardDetailsRequested(); // This suggests a card.
    expect(another.cubit.state.showValidationError).toBe(false);
  });

  it.each([
    ["PayPal", PaymentMethodDetails.paypal, PaymentMethodDetails.paypal],
    ["a saved card that is gone", PaymentMethodDetails.card("gone"), PaymentMethodDetails.none],
  ])("goes on after other amounts with %s", async (_, chosen, now) => {
    const { cubit, controller } = await choosing();
    cubit.paymentMethodSelected(chosen);
    await choosing(0, controller); // The wallet pays all for a while.
    expect(await controller.getSelectedPaymentMethod()).toBe(PaymentMethodDetails.wallet);
    const later = await choosing(2000, controller);
    await later.cubit.cardDetailsRequested();
    expect(await controller.getSelectedPaymentMethod()).toEqual(now);
  });
});

describe("A new card", () => {
  it("is registered once, however often it is asked for, and again after a change", async () => {
    const { controller, type, cubit } = await choosing();
    type(good);
    const taps = [controller.getSelectedPaymentMethod(), controller.getSelectedPaymentMethod()];
    const [first, second] = await Promise.all(taps);
    expect(first?.resourceId).toMatch(/\w/);
    expect(second).toEqual(first);
    expect(await controller.getSelectedPaymentMethod()).toEqual(first);

    cubit.updateRememberCard(true);
    const later = await controller.getSelectedPaymentMethod();
    expect(later).not.toEqual(first);
    cubit.updateCard({ cvx: "321" });
    expect(await controller.getSelectedPaymentMethod()).not.toEqual(later);
  });

  it("is still there after other amounts", async () => {
    const { controller, type } = await choosing();
    type(good);
    const { cubit } = await choosing(2000, controller);
    await cubit.cardDetailsRequested();
    expect(cubit.typedCard.cardNumber).toBe(good);
    expect((await controller.getSelectedPaymentMethod()).resourceId).toMatch(/\w/);
  });

  it("that is typed wrong is told in all its fields, and asks nobody anything", async () => {
    const { controller, cubit, states, type } = await choosing();
    const requests = vi.spyOn(globalThis, "fetch");
    type("4111 1111 1111 1112");
    cubit.updateCard({ cvx: "1234", expirationDate: "01/20" });
    const cardErrors = {
      cardNumber: "CARD_NUMBER_FORMAT_ERROR",
      cvx: "CVV_FORMAT_ERROR",
      expirationDate: "PAST_EXPIRY_DATE_ERROR",
    };
    for (const _ of ["a tap", "another one"]) {
      expect(await controller.getSelectedPaymentMethod()).toEqual(nothingToPayWith);
    }
    expect(states.filter((state) => state.cardErrors.cvx)).toMatchObject([
      { cardErrors },
      { cardErrors },
    ]);
    expect(requests).not.toHaveBeenCalled();
    requests.mockRestore();

    cubit.updateCard({ cvx: "123" });
    const later = await choosing(2000, controller);
    expect(later.cubit.remainingCardErrors).toEqual({ ...cardErrors, cvx: undefined });
  });

  const registration = "/payments/cards/registration";
  it.each([
    ["the provider refuses", "4000000000005001", undefined, "token_processing_error"],
    ["the provider says nothing about", "4000000000006009", undefined, "token_processing_error"],
    ["the marketplace refuses", good, { status: 422, message: "Not today" }, "Not today"],
    ["is cut off", good, { answer: "drop" as const }, "no_network_error"],
    ["can't be registered", good, { without: ["access_key"] }, "something_went_wrong"],
  ])("that %s is told of each time", async (_, number, fault, errorMessage) => {
    const { controller, states, type } = await choosing();
    type(number);
    for (const _ of ["a tap", "another one"]) {
      if (fault) marketplace.world.fail({ path: registration, ...fault });
      expect(await controller.getSelectedPaymentMethod()).toEqual(nothingToPayWith);
    }
    const told = states.map((state) => state.errorMessage);
    expect(told.filter((text, index) => text && text !== told[index - 1])).toEqual([
      errorMessage,
      errorMessage,
    ]);
    await expect.poll(() => marketplace.world.cardRegistrations.size).toBe(0);
  });

  it("is no part of a state", async () => {
    const { controller, states, type } = await choosing();
    type(good);
    await controller.getSelectedPaymentMethod();
    expect(JSON.stringify(states)).not.toMatch(/1111|123\b/);
  });
});

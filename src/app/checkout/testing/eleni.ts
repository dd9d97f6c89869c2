import { PaymentMethodDetails } from "@/core/data/models/payment_method";
import { BoxNowBox } from "@/core/data/models/pickup_points";
import type { Marketplace } from "@/core/testing/test_marketplace";
import { parseNational } from "@/packages/phone_number/numbering_plans";
import type { ChosenMethod } from "../paying/paying_cubit";

/** Eleni has never paid before. */
export const eleni = {
  firstName: "Eleni",
  lastName: "Dimitriou",
  phone: parseNational("GR", "6941234567"),
};

export const herAddress = { addressLine1: "Ermou 1", city: "Athens", postalCode: "10563" };

export const herLocker = new BoxNowBox({
  id: "box-1",
  lat: 37.9,
  lng: 23.7,
  title: "Ermou 1",
  name: "BoxNow",
  postalCode: "10563",
  addressLine1: "Ermou 1",
  addressLine2: "",
});

const paidWith = (method: PaymentMethodDetails): ChosenMethod => ({
  getSelectedPaymentMethod: async () => method,
  setShowValidationError: () => {},
});

export const withPayPal = paidWith(PaymentMethodDetails.paypal);
export const withWallet = paidWith(PaymentMethodDetails.wallet);

/** Tests fill and empty her wallet. */
export function herWallet({ world }: Marketplace) {
  const buyer = world.people.withEmail("eleni@zarnel.test");
  if (!buyer) throw new Error("Nobody is called Eleni");
  return world.wallets.of(buyer);
}

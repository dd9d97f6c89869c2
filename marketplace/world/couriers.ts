import type { Text } from "../http/language.ts";
import type { SiteCode } from "./site_code.ts";

export interface Courier {
  id: string;
  slug: string;
  name: Text;
  /** Its parcels are followed by the marketplace itself. */
  isIntegrated: boolean;
  phones: string[];
  /** Cents for a parcel of up to 2 kg, and for each kilogram above. */
  price: number;
  pricePerKilogram: number;
}

const courier = (
  id: string,
  slug: string,
  [en, el, bg]: [string, string, string],
  isIntegrated: boolean,
  phone: string,
  price: number,
  pricePerKilogram: number,
): Courier => ({
  id,
  slug,
  name: { en, el, bg },
  isIntegrated,
  phones: [phone],
  price,
  pricePerKilogram,
});

const boxNow: [string, string, string] = ["BoxNow", "BoxNow", "BoxNow"];
const geniki: [string, string, string] = ["Geniki Taxydromiki", "Γενική Ταχυδρομική", "Geniki Taxydromiki"];

export const couriers: Record<SiteCode, Courier[]> = {
  gr: [
    courier("11", "box-now", boxNow, true, "2100000011", 250, 40),
    courier("12", "geniki-taxydromiki-gr", geniki, true, "2100000012", 350, 90),
    courier("13", "elta-post", ["ELTA", "ΕΛΤΑ", "ELTA"], false, "2100000013", 420, 110),
  ],
  cy: [
    courier("21", "box-now-cy", boxNow, true, "22000021", 270, 40),
    courier("22", "geniki-taxydromiki-cy", geniki, true, "22000022", 380, 90),
    courier("23", "cyprus-post", ["Cyprus Post", "Κυπριακά Ταχυδρομεία", "Кипърски пощи"], false, "22000023", 400, 100),
  ],
  bg: [
    courier("31", "box-now-bg", boxNow, true, "020000031", 230, 35),
    courier("32", "speedy", ["Speedy", "Speedy", "Спиди"], true, "020000032", 310, 70),
    courier("33", "bulgarian-post", ["Bulgarian Posts", "Βουλγαρικά Ταχυδρομεία", "Български пощи"], false, "020000033", 290, 80),
  ],
};

/** Cents for a parcel of this weight in kilograms. */
export function shippingCost({ price, pricePerKilogram }: Courier, weight: number): number {
  return price + Math.max(0, weight - 2) * pricePerKilogram;
}

/** What the marketplace takes from a buyer for holding the payment back, in cents. */
export function serviceFee(purchaseAmount: number): number {
  return Math.min(1500, 70 + Math.round(purchaseAmount * 0.05));
}

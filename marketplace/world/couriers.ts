import type { Text } from "../http/language.ts";
import type { Listing } from "./listings.ts";
import type { SiteCode } from "./site_code.ts";

export interface Courier {
  id: string;
  slug: string;
  name: Text | string;
  /** The marketplace itself issues and follows its parcels. */
  isIntegrated: boolean;
  phone: string;
  /** In cents for a parcel of up to 2 kg, and for each kilogram above. */
  price: number;
  pricePerKilogram: number;
}

export const genikiTaxydromiki: Text = {
  en: "Geniki Taxydromiki",
  el: "Γενική Ταχυδρομική",
  bg: "Geniki Taxydromiki",
};

export const couriers: Record<SiteCode, Courier[]> = {
  gr: [
    {
      id: "11",
      slug: "box-now",
      name: "BOX NOW",
      isIntegrated: true,
      phone: "2100000011",
      price: 250,
      pricePerKilogram: 40,
    },
    {
      id: "12",
      slug: "geniki-taxydromiki-gr",
      name: genikiTaxydromiki,
      isIntegrated: true,
      phone: "2100000012",
      price: 350,
      pricePerKilogram: 90,
    },
    {
      id: "13",
      slug: "elta-post",
      name: { en: "ELTA", el: "ΕΛΤΑ", bg: "ELTA" },
      isIntegrated: false,
      phone: "2100000013",
      price: 420,
      pricePerKilogram: 110,
    },
  ],
  cy: [
    {
      id: "21",
      slug: "box-now-cy",
      name: "BOX NOW",
      isIntegrated: true,
      phone: "22000021",
      price: 270,
      pricePerKilogram: 40,
    },
    {
      id: "22",
      slug: "geniki-taxydromiki-cy",
      name: genikiTaxydromiki,
      isIntegrated: true,
      phone: "22000022",
      price: 380,
      pricePerKilogram: 90,
    },
    {
      id: "23",
      slug: "cyprus-post",
      name: { en: "Cyprus Post", el: "Κυπριακά Ταχυδρομεία", bg: "Кипърски пощи" },
      isIntegrated: false,
      phone: "22000023",
      price: 400,
      pricePerKilogram: 100,
    },
  ],
  bg: [
    {
      id: "31",
      slug: "box-now-bg",
      name: "BOX NOW",
      isIntegrated: true,
      phone: "020000031",
      price: 230,
      pricePerKilogram: 35,
    },
    {
      id: "32",
      slug: "speedy",
      name: "Speedy",
      isIntegrated: true,
      phone: "020000032",
      price: 310,
      pricePerKilogram: 70,
    },
    {
      id: "33",
      slug: "bulgarian-post",
      name: { en: "Bulgarian Posts", el: "Βουλγαρικά Ταχυδρομεία", bg: "Български пощи" },
      isIntegrated: false,
      phone: "020000033",
      price: 290,
      pricePerKilogram: 80,
    },
  ],
};

/** Gives the couriers that the seller uses, out of a site's own. */
export function couriersFor({ canMail, couriers: chosen }: Listing, site: SiteCode): Courier[] {
  return canMail ? couriers[site].filter(({ slug }) => !chosen || chosen.includes(slug)) : [];
}

/** A parcel waits there for its buyer. */
type Destination = "locker" | "office" | "address";

export function destinationOf({ slug }: Courier): Destination {
  if (slug.startsWith("box-now")) return "locker";
  return slug === "speedy" ? "office" : "address";
}

/** The sizes of lockers in centimetres. */
export const compartments = {
  small: { length: 60, width: 45, height: 8 },
  medium: { length: 60, width: 45, height: 17 },
  large: { length: 60, width: 45, height: 36 },
};
export type Compartment = (typeof compartments)[keyof typeof compartments];

/** A parcel may weigh so many kilograms. */
export const weights = [1, 2, 5, 10, 20];

/** In cents for a parcel of this weight in kilograms. */
export function shippingCost({ price, pricePerKilogram }: Courier, weight: number): number {
  return price + Math.max(0, weight - 2) * pricePerKilogram;
}

/** In cents. The buyer pays it to have the payment held back until the thing is there. */
export function serviceFee(purchaseAmount: number): number {
  return Math.min(1500, 70 + Math.round(purchaseAmount * 0.05));
}

/** The same for a payment that a seller asks for. He hears of it before he names the price, so it is one for all. */
export const requestFee = 190;

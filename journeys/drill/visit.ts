import type { Locator, Page } from "@playwright/test";
import type { Country } from "../support/first_questions.ts";
import type { World } from "../support/world.ts";

/** Each feature has its visits in a file beside its journey, "*.drill.ts". */
export interface Visit {
  page: string;
  /** The e-mail address of whoever is signed in. */
  by?: string;
  /** Set for somebody whom the marketplace lets in no more once their session is over. */
  isBlocked?: true;
  /** Greece, unless given. */
  country?: Country;
  /** The page's address in the app. */
  at: string;
  /** Set for a page that says so and closes without what it is about: people open it once more. */
  mayClose?: true;
  /** Changes the marketplace before the page is opened. */
  before?: (world: World) => Promise<unknown>;
  steps: Step[];
}

/** What is done, in this order, and what is seen then. */
export interface Step {
  /** Opens the link of the e-mail that came last. */
  openLetter?: true;
  /** Comes back to the page later. */
  reload?: true;
  /** Texts for fields, by the fields' names. */
  fill?: Record<string, string>;
  tap?: Sight;
  scroll?: true;
  see: Sight | Sight[];
  /** People have to put this right before they take the step again. */
  mend?: Step[];
  /** Where nobody knows whether it was done, the app doesn't do it again for so many ms. */
  settlesIn?: number;
  /** Nobody has to be told when this fails: what people wanted, they reach without it. */
  mayFailSilently?: true;
}

/** Something on the page: its whole name or text, a pattern of them, or a way to find it. */
export type Sight = string | RegExp | ((page: Page) => Locator);

export function find(page: Page, sight: Sight): Locator {
  if (typeof sight === "function") return sight(page);
  const named = page.getByLabel(sight, { exact: true });
  const hinted = page.getByPlaceholder(sight, { exact: true });
  const written = page.getByText(sight, { exact: true });
  return named.or(hinted).or(written).filter({ visible: true }).last();
}

export const card = (page: Page) =>
  page.getByRole("link").filter({ hasText: "€", hasNotText: "Sold" }).first();

export const ticked = (name: string | RegExp) => (page: Page) => {
  const how = { name, exact: true, checked: true };
  return page.getByRole("switch", how).or(page.getByRole("checkbox", how)).first();
};

/** A button of a page that another host shows inside ours. */
export const elsewhere = (name: string) => (page: Page) =>
  page.frameLocator("iframe").getByRole("button", { name, exact: true });

/** A button of the dialog, which often has the name of the one that opened it. */
export const inDialog = (name: string) => (page: Page) =>
  page.getByRole("dialog").getByRole("button", { name, exact: true });

/** This has to be ticked before a decision can be made. */
export const readFirst = (page: Page) =>
  page.getByRole("checkbox", { name: "I have read and understood the above" });

/** Gives what opened beside the app. */
export const newTab = (page: Page) => {
  const [, opened] = page.context().pages();
  return opened ? opened.locator("html") : page.locator("new-tab");
};

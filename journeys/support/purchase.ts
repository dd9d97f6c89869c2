import type { Page } from "@playwright/test";
import { test as base, expect } from "./journey.ts";
import { rememberSession } from "./remembered_session.ts";

interface Wanted {
  /** Without a courier the two are going to meet. */
  courier?: string;
  isAskedFor?: true;
  moves?: string[];
}

interface Purchase {
  maria: Page;
  nikos: Page;
  both(act: (person: Page) => Promise<unknown>): Promise<unknown>;
  /** Makes a purchase that has come this far, which both look at, and gives its id. */
  order(wanted?: Wanted): Promise<string>;
}

/** A journey in which Maria buys from Nikos. */
export const test = base.extend<Purchase>({
  maria: async ({ page }, use) => {
    await rememberSession(page);
    await use(page);
  },
  nikos: async ({ phoneOf }, use) => use(await phoneOf("nikos@zarnel.test")),
  both: ({ maria, nikos }, use) => use((act) => Promise.all([act(maria), act(nikos)])),
  order: ({ both, world }, use) =>
    use(async (wanted) => {
      const people = { buyer: "maria@zarnel.test", seller: "nikos@zarnel.test" };
      const { ids } = await world.control<{ ids: [string] }>("orders", { ...people, ...wanted });
      await both((person) => person.goto(`/order/${ids[0]}`));
      return ids[0];
    }),
});

export const tap = (person: Page, name: string) =>
  person.getByRole("button", { name, exact: true }).click();

/** The button stands in a dialog that lies above one of the same name. */
export const confirm = (person: Page, name: string) =>
  person.getByRole("dialog").getByRole("button", { name, exact: true }).click();

export const readFirst = (person: Page) =>
  person.getByRole("checkbox", { name: "I have read and understood the above" }).click();

export const sees = (person: Page, title: string | RegExp) =>
  expect(person.getByRole("heading", { name: title })).toBeVisible();

/** The saved cards come after the page, and the first of them is chosen. */
export const hasCard = (person: Page) =>
  expect(person.getByRole("radio", { name: /X{6}/, checked: true })).toBeVisible();

import type { Page } from "@playwright/test";
import { openSection } from "./support/gallery.ts";
import { expect, test } from "./support/journey.ts";
import { tellPhone } from "./support/phone.ts";

const field = (page: Page, name: string) => page.getByRole("textbox", { name, exact: true });

/** What is typed, key by key, and what the field then holds. "|" stands for where the caret is left. */
const typed = [
  ["Price", "1234.5", "1.234,5|"],
  ["Price", "12,5,", "12,5|"],
  ["Price", "1a2", "12|"],
  ["Price", "1234 Home Delete", "|234"],
  ["Price", "12345 ArrowLeft ArrowLeft 9", "123.9|45"],
  ["Card number", "41111111111111112", "4111  1111  1111  1111|"],
  ["Expires", "12/25", "12/25|"],
  ["Expires", "12 Backspace", "1|"],
] as const;

test("fields format what is typed and keep the caret", async ({ page }) => {
  await openSection(page, "Inputs");
  for (const [name, keys, shown] of typed) {
    const input = field(page, name);
    await input.fill("");
    for (const key of keys.split(" ")) {
      if (/^[A-Z]/.test(key)) await page.keyboard.press(key);
      else await page.keyboard.type(key);
    }
    const held = await input.evaluate((element: HTMLInputElement) => {
      const caret = element.selectionStart ?? 0;
      return `${element.value.slice(0, caret)}|${element.value.slice(caret)}`;
    });
    expect.soft(held, `${name}: ${keys}`).toBe(shown);
  }
});

test("a button takes the tap that ends a word, however far its field was scrolled away", async ({
  page,
}) => {
  await page.setViewportSize({ width: 412, height: 260 });
  await openSection(page, "Inputs");
  await field(page, "First name").tap();
  const keyboard = await page.context().newCDPSession(page);
  const word = { text: "Maria", selectionStart: 5, selectionEnd: 5 };
  await keyboard.send("Input.imeSetComposition", word);
  await page.getByRole("button", { name: "Let the server refuse it" }).tap();
  await expect(page.getByText("The server refused a field")).toBeVisible();
});

test("a field keeps what is typed while its owner answers late", async ({ page }) => {
  await openSection(page, "Inputs");
  const late = field(page, "Kept by a late owner");
  await late.pressSequentially("quick brown fox", { delay: 20 });
  await expect(page.getByText("The owner has: quick brown fox")).toBeVisible();
  await expect(late).toHaveValue("quick brown fox");
  await page.getByRole("button", { name: "Empty it" }).click();
  await expect(late).toHaveValue("");
});

test("a form shows what is missing and leads to it", async ({ page }) => {
  await openSection(page, "Inputs");
  const form = page.getByRole("group", { name: "Form", exact: true });
  await page.getByRole("button", { name: "Check the form" }).click();
  await expect(form.getByRole("alert")).toHaveText(["Please fill this in", "Please fill this in"]);
  await expect(field(page, "First name")).toBeFocused();

  await page.keyboard.type("Maria");
  await page.keyboard.press("Tab");
  await expect(field(page, "Town")).toBeFocused();
  await page.keyboard.type("Patras");
  await expect(form.getByRole("alert")).toHaveCount(0);
  await page.getByRole("button", { name: "Check the form" }).click();
  await expect(form.getByText("All is fine")).toBeVisible();

  await page.getByRole("checkbox", { name: "For a company" }).click();
  await field(page, "Town").fill("");
  await page.getByRole("button", { name: "Check the form" }).click();
  await expect(field(page, "Company")).toBeFocused();
});

test("a long form scrolls to what is wrong", async ({ page }) => {
  await openSection(page, "Inputs");
  const street = field(page, "Street");
  await field(page, "Notes").focus();
  await expect(street).not.toBeInViewport();
  await page.getByRole("button", { name: "Send it" }).click();
  await expect(street).toBeFocused();
  await expect(street).toBeInViewport({ ratio: 1 });
});

test("what the server refuses is told at its field, until that is changed", async ({ page }) => {
  await openSection(page, "Inputs");
  const form = page.getByRole("group", { name: "Form", exact: true });
  await field(page, "First name").fill("Maria");
  await page.keyboard.press("Enter");
  await expect(field(page, "Town")).toBeFocused();
  await page.getByRole("button", { name: "Let the server refuse it" }).click();
  await expect(form.getByRole("alert")).toHaveText(["First name is required"]);
  await expect(field(page, "First name")).toBeFocused();
  await expect(field(page, "First name")).toHaveAccessibleDescription("First name is required");
  await page.keyboard.type("!");
  await expect(form.getByRole("alert")).toHaveCount(0);
});

test("a date is chosen by keyboard or by touch, within its bounds", async ({ page }) => {
  await openSection(page, "Inputs");
  const day = (name: string) => page.getByRole("button", { name, exact: true });
  await page.getByRole("button", { name: "Day: DD/MM" }).press("Enter");
  await expect(day("Wednesday 20 May 2026")).toBeFocused();
  await expect(day("Tuesday 19 May 2026")).toBeDisabled();
  await expect(day("Earlier")).toBeDisabled();
  await page.keyboard.press("ArrowLeft");
  await expect(day("Wednesday 20 May 2026")).toBeFocused();
  for (const key of ["ArrowDown", "ArrowDown", "End", "PageDown"]) await page.keyboard.press(key);
  await expect(day("Tuesday 7 July 2026")).toBeFocused();
  await page.keyboard.press("Enter");
  await expect(page.getByRole("button", { name: "Day: 07/07" })).toBeFocused();

  await page.getByRole("button", { name: /^Date of birth/ }).tap();
  await day("Earlier").tap();
  await day("1988").tap();
  await day("February 1988").tap();
  await day("Monday 29 February 1988").tap();
  await expect(page.getByRole("button", { name: "Date of birth: 29/02/1988" })).toBeVisible();
});

test("an amount is checked by itself from the first error until it is right", async ({ page }) => {
  await openSection(page, "Inputs");
  const error = page.getByRole("group", { name: "PriceInputfield" }).getByRole("alert");
  const offer = field(page, "Your offer");
  await offer.fill("");
  await expect(error).toHaveCount(0);
  await page.getByRole("button", { name: "Check the offer" }).click();
  await expect(error).toHaveText("Enter an amount");
  await offer.fill("5");
  await expect(error).toHaveCount(0);
  // A frame later it no longer looks for errors.
  await page.evaluate(
    () => new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve))),
  );
  await offer.fill("");
  await expect(error).toHaveCount(0);
});

test("choices work with the keyboard", async ({ page }) => {
  await openSection(page, "Inputs");
  await page.getByRole("combobox", { name: "Colour: Choose" }).press("Enter");
  await expect(page.getByRole("option", { name: "Red" })).toBeFocused();
  await page.keyboard.press("ArrowDown");
  await page.keyboard.press("Enter");
  const colour = page.getByRole("combobox", { name: "Colour: Green" });
  await expect(colour).toBeFocused();
  await colour.press("Enter");
  await expect(page.getByRole("option", { name: "Green" })).toBeFocused();
  await page.keyboard.press("r");
  await expect(page.getByRole("option", { name: "Red" })).toBeFocused();
  await page.keyboard.press("Escape");
  await expect(colour).toBeFocused();

  const card = page.getByRole("radio", { name: "Identity card" });
  await card.press("ArrowDown");
  const passport = page.getByRole("radio", { name: /^Διαβατήριο/ });
  await expect(passport).toBeFocused();
  await passport.press("ArrowDown");
  await expect(card).toBeFocused();
  await page.keyboard.press("Space");
  await expect(card).toBeChecked();

  await page.getByRole("checkbox", { name: "I agree" }).press("Space");
  await expect(page.getByRole("checkbox", { name: "I agree" })).toBeChecked();

  // The Tab key stops once at the stars: at the first, where the arrow keys lead on, and then at the chosen one.
  const star = (rating: number) => page.getByRole("radio", { name: `${rating} out of 5 stars` });
  const increase = page.getByRole("button", { name: "Increase" });
  await increase.focus();
  await page.keyboard.press("Shift+Tab");
  await expect(star(1)).toBeFocused();
  for (let step = 0; step < 3; step++) await page.keyboard.press("ArrowRight");
  await page.keyboard.press("Tab");
  await expect(increase).toBeFocused();
  await star(4).press("Space");
  await expect(page.getByRole("img", { name: "4 out of 5 stars" })).toBeVisible();
  await star(4).press("ArrowLeft");
  await page.keyboard.press("Tab");
  await page.keyboard.press("Shift+Tab");
  await expect(star(4)).toBeFocused();
  await page.keyboard.press("Shift+Tab");
  await expect(page.getByRole("switch", { name: "Holiday mode" })).toBeFocused();

  await expect(page.getByRole("button", { name: "Decrease" })).toBeDisabled();
  await increase.press("Enter");
  await expect(page.getByText("2 €", { exact: true })).toBeVisible();
});

test("a menu stays in sight when its field no longer is", async ({ page }) => {
  await openSection(page, "Inputs");
  await page.getByRole("combobox", { name: /^Size/ }).click();
  const chosen = page.getByRole("option", { name: "Size 20" });
  await expect(chosen).toBeInViewport({ ratio: 1 });
  await page.setViewportSize({ width: 412, height: 250 });
  await expect(page.getByRole("listbox")).toBeInViewport({ ratio: 1 });
  await expect(chosen).toBeInViewport({ ratio: 1 });
});

test("a code that the browser fills in isn't covered by its field", async ({ page }) => {
  await openSection(page, "Codes, phones and couriers");
  await field(page, "Enter the 6-digit code").fill("12345");
  const browser = await page.context().newCDPSession(page);
  await browser.send("DOM.enable");
  await browser.send("CSS.enable");
  const { root } = await browser.send("DOM.getDocument");
  const { nodeId } = await browser.send("DOM.querySelector", {
    nodeId: root.nodeId,
    selector: "[autocomplete=one-time-code]",
  });
  await browser.send("CSS.forcePseudoState", { nodeId, forcedPseudoClasses: ["autofill"] });
  await expect(page.locator("input:autofill")).toHaveCSS("opacity", "0.01");
});

test("a code is entered by hand, from an SMS or from the clipboard", async ({ page, context }) => {
  await context.grantPermissions(["clipboard-read", "clipboard-write"]);
  await openSection(page, "Codes, phones and couriers");
  const code = field(page, "Enter the 6-digit code");
  const completed = page.getByText("Completed:");
  await expect(code).toBeFocused();
  await page.keyboard.type("00a0000");
  await expect(completed).toHaveText("Completed: 000000");
  await expect(page.getByRole("alert").first()).toHaveText("This code isn't right");
  await page.getByRole("button", { name: "A code arrives by SMS" }).click();
  await expect(code).toHaveValue("123456");

  const comeBackWith = async (text: string) => {
    await page.evaluate(async (copied) => {
      await navigator.clipboard.writeText(copied);
      for (const hidden of [true, false]) {
        Object.defineProperty(document, "hidden", { value: hidden, configurable: true });
        document.dispatchEvent(new Event("visibilitychange"));
      }
    }, text);
  };
  await comeBackWith("secret");
  await comeBackWith("778899");
  await expect(completed).toHaveText("Completed: 000000, 778899");
  await code.fill("");
  await comeBackWith("778899");
  await comeBackWith("665544");
  await expect(completed).toHaveText("Completed: 000000, 778899, 665544");
});

test("a phone number belongs to a country", async ({ page }) => {
  await openSection(page, "Codes, phones and couriers");
  const phones = page.getByRole("group", { name: "ZPhoneField" });
  const countryButton = phones.getByRole("button", { name: /^Country/ }).first();
  await field(page, "Phone").click();
  await page.keyboard.type("+30 6912345678");
  await expect(field(page, "Phone")).toHaveValue("691 234 5678");
  await expect(phones.getByText("+306912345678")).toBeVisible();
  await page.getByRole("button", { name: "Country: Greece" }).click();
  await page.getByRole("radio", { name: /Cyprus/ }).click();
  await expect(phones.getByText("Enter a valid phone number")).toBeVisible();

  for (const [typed, shown, number, country] of [
    ["0030 691 234 5678", "691 234 5678", "+306912345678", "Greece"],
    ["+359 88 812 3456", "888123456", "+359888123456", "Bulgaria"],
    ["0035799123456", "99 123456", "+35799123456", "Cyprus"],
  ] as const) {
    for (const put of [
      (text: string) => field(page, "Phone").fill(text),
      (text: string) => page.keyboard.type(text),
    ]) {
      await field(page, "Phone").fill("");
      await put(typed);
      await expect(phones.getByText(number, { exact: true })).toBeVisible();
      await expect(field(page, "Phone")).toHaveValue(shown);
      await expect(countryButton).toHaveAccessibleName(`Country: ${country}`);
      await expect(phones.getByText("Enter a valid phone number")).toHaveCount(0);
    }
  }
});

test("a place is found by its name or by where the phone is", async ({ page, context }) => {
  await context.grantPermissions(["geolocation"]);
  await context.setGeolocation({ latitude: 40.64, longitude: 22.94 });
  await openSection(page, "Places");
  const chosen = page.getByText("Chosen:");

  await page.getByRole("button", { name: "Check the form" }).click();
  await expect(page.getByText("Location is required")).toBeVisible();
  await page.getByRole("button", { name: "Location", exact: true }).click();
  await field(page, "Enter an address").pressSequentially("patr");
  await page.getByRole("button", { name: "Patras" }).click();
  await expect(chosen).toHaveText("Chosen: Patras, Achaea");
  await expect(page.getByText("Location is required")).toHaveCount(0);

  await page.getByRole("button", { name: /^Location: Patras/ }).click();
  await page.getByRole("button", { name: "Use my location" }).last().click();
  await expect(chosen).toHaveText(/Thessaloniki/);

  const address = field(page, "Your address").first();
  await address.pressSequentially("hera");
  await page.getByRole("button", { name: /^Heraklion/ }).click();
  await expect(address).toHaveValue(/^Heraklion/);
  await expect(chosen).toHaveText(/Heraklion/);
});

test("what keeps the phone from being found is said on the page that asked", async ({ page }) => {
  await openSection(page, "Places");
  await tellPhone(page, "choose", { position: "denied" });
  await page.getByRole("button", { name: "Place", exact: true }).click();
  await page.getByRole("button", { name: "Use my location" }).click();
  await expect(field(page, "Enter an address")).toHaveCount(0);
  await page.getByRole("dialog").getByRole("button").click();
  await expect(page.getByRole("button", { name: "Place", exact: true })).toBeVisible();
});

test("a position that is found after going back closes no other page", async ({ page }) => {
  await page.addInitScript(() => {
    navigator.geolocation.getCurrentPosition = (found) => {
      const coords = { latitude: 40.64, longitude: 22.94 } as GeolocationCoordinates;
      document.addEventListener("found", () => found({ coords } as GeolocationPosition));
    };
  });
  await openSection(page, "Places");
  await page.getByRole("button", { name: "Location", exact: true }).click();
  await page.getByRole("button", { name: "Use my location" }).last().click();
  await expect(page.getByText("Finding your location")).toBeVisible();
  await page.getByRole("button", { name: "Back" }).last().click();
  await page.evaluate(() => document.dispatchEvent(new Event("found")));
  await expect(page.getByText("Chosen:")).toHaveText(/Thessaloniki/);
  await expect(page).toHaveURL(/gallery/);
});

test("the captcha hands on its token, the countdown says when it is over", async ({ page }) => {
  await openSection(page, "Captcha");
  const captcha = page.frameLocator("iframe").getByRole("button");
  await expect(captcha).toBeVisible();
  // Another window can't speak for the captcha.
  await page.evaluate(() => postMessage({ channel: "captchaHandler", message: "forged" }));
  await captcha.click();
  await expect(page.getByText("Tokens: 1")).toBeVisible();

  await openSection(page, "Countdown");
  await expect(page.getByText("Time is up")).toBeVisible();
  await page.getByRole("button", { name: "Once more" }).click();
  await expect(page.getByText("Time is running")).toBeVisible();
  await expect(page.getByText("Time is up")).toBeVisible();
});

test("a document opens on a page of its own, if need be at the second try", async ({ page }) => {
  const answers = [
    { contentType: "text/html", body: "<h1>We'll be back soon" },
    { contentType: "application/pdf", body: "%PDF-1.1\ntrailer<</Root 1 0 R>>" },
  ];
  await page.route("**/transportation-requests/prices*", (route) => route.fulfill(answers.shift()));
  await openSection(page, "PDF documents");
  await page.getByRole("button", { name: "Price list" }).click();
  await page.getByRole("button", { name: "Try again" }).click();
  await expect(page.locator("iframe")).toHaveAttribute("src", /^blob:/);
  await page.getByRole("button", { name: "Close" }).click();
  await expect(page.getByRole("button", { name: "Price list" })).toBeVisible();
});

import type { Page } from "@playwright/test";
import { expect, test } from "./support/journey.ts";
import { rememberSession } from "./support/remembered_session.ts";

const goOn = (page: Page) => page.getByRole("button", { name: "Continue" }).click();

async function addPhotos(page: Page, ...files: string[]): Promise<void> {
  await page.getByRole("button", { name: "Add photos" }).click();
  const [chooser] = await Promise.all([
    page.waitForEvent("filechooser"),
    page.getByText("Gallery").click(),
  ]);
  await chooser.setFiles(files);
}

async function choose(page: Page, field: string, option: string): Promise<void> {
  await page.getByRole("combobox", { name: field }).click();
  await page.getByRole("option", { name: option }).click();
}

test("somebody sells a book: a photo, a title, what it costs, and it is there", async ({
  page,
}) => {
  await rememberSession(page, "nikos@zarnel.test");
  await page.goto("/sell");
  await page.getByRole("textbox", { name: "Title" }).fill("Crime novel, first edition");
  await addPhotos(page, "assets/app/icon.png");
  await expect(page.getByLabel("loading")).toHaveCount(0);
  await goOn(page);
  await expect(page.getByText("Hobbies / Books and comics")).toBeVisible();
  await goOn(page);
  await choose(page, "Condition", "Good");
  await page.getByRole("textbox", { name: "Author" }).fill("Maria Kalli");
  await page.getByRole("textbox", { name: "Description" }).fill("Read once.");
  await goOn(page);
  await page.getByRole("textbox", { name: "Price" }).fill("1234,50");
  await goOn(page);
  await choose(page, "Parcel weight", "Up to 2 kg");
  await page.getByRole("button", { name: "Publish ad", exact: true }).click();
  await expect(page).toHaveURL(/product/);
  await expect(page.getByText("Read once.")).toBeVisible();
  await expect(page.getByText("1.234,50").first()).toBeVisible();
});

import type { Page } from "@playwright/test";
import { chooseFile } from "./choose_file.ts";
import { expect } from "./journey.ts";

export const goOn = (page: Page) => page.getByRole("button", { name: "Continue" }).click();

export async function addPhotos(page: Page, ...files: string[]): Promise<void> {
  await page.getByRole("button", { name: "Add photos" }).click();
  await chooseFile(page.getByText("Gallery"), files);
}

export async function choose(page: Page, field: string, option: string): Promise<void> {
  await page.getByRole("combobox", { name: field }).click();
  await page.getByRole("option", { name: option }).click();
}

/** So many are there, and none is on its way any more. */
export async function photosHaveArrived(page: Page, count: number): Promise<void> {
  await expect(page.getByRole("button", { name: "Remove photo" })).toHaveCount(count);
  await expect(page.getByLabel("loading")).toHaveCount(0);
}

/** Goes from the first step to the last one. */
export async function writeBook(page: Page): Promise<void> {
  await page.getByRole("textbox", { name: "Title" }).fill("Crime novel, first edition");
  await addPhotos(page, "assets/app/icon.png");
  await photosHaveArrived(page, 1);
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
}

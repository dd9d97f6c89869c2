import { expect, type Page } from "@playwright/test";

export async function openSection(page: Page, name: string): Promise<void> {
  await page.goto("/gallery");
  await page.getByRole("button", { name, exact: true }).click();
  await expect(page.getByRole("heading", { name, exact: true })).toBeVisible();
}

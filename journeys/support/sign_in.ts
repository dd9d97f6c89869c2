import { expect, type Page } from "@playwright/test";

/** Signs in on the sign-in page that is in front. Every demo account has the same password. */
export async function signIn(page: Page, email: string, password = "zarnel123"): Promise<void> {
  await page.getByRole("textbox", { name: "Email" }).fill(email);
  await page.getByRole("button", { name: "Next" }).click();
  const field = page.getByRole("textbox", { name: "Password" });
  await field.fill(password);
  await page.getByRole("button", { name: "Log in" }).click();
  await expect(field).toBeHidden();
}

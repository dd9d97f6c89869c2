import { expect, type Page } from "@playwright/test";

/** Signs in on the sign-in page that is in front. Every demo account has the same password. */
export async function signIn(page: Page, email: string, password = "zarnel123"): Promise<void> {
  await page.getByRole("textbox", { name: "Email" }).fill(email);
  await page.getByRole("button", { name: "Next" }).click();
  await page.getByRole("textbox", { name: "Password" }).fill(password);
  const logIn = page.getByRole("button", { name: "Log in", exact: true });
  await logIn.click();
  await expect(logIn).toBeHidden();
}

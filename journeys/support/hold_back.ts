import type { Page } from "@playwright/test";

/** Keeps requests from the server until they are let through. */
export async function holdBack(page: Page, address: string | RegExp): Promise<() => void> {
  let letThrough = () => {};
  const isLetThrough = new Promise<void>((resolve) => {
    letThrough = resolve;
  });
  await page.route(address, async (route) => {
    await isLetThrough;
    await route.fallback();
  });
  return letThrough;
}

import type { Page } from "@playwright/test";

/** The phone's own button, where the page may stay: then there is no navigation to wait for. */
export const pressBack = (page: Page) => page.goBack({ timeout: 500 }).catch(() => {});

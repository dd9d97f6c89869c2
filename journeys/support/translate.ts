import type { Page } from "@playwright/test";

/** Does to a page what browsers do that translate it: each text gives way to an element with another one. */
export const translate = (page: Page): Promise<void> =>
  page.evaluate(() => {
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    const found: Text[] = [];
    while (texts.nextNode()) found.push(texts.currentNode as Text);
    for (const text of found) {
      if (text.parentElement?.closest("[translate=no]")) continue;
      const translation = document.createElement("font");
      translation.textContent = text.data;
      text.replaceWith(translation);
    }
  });

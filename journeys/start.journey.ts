import { answerFirstQuestions } from "./support/first_questions.ts";
import { expect, test } from "./support/journey.ts";

test("the app opens in its own look", async ({ page }) => {
  await page.goto("/");
  await expect(page).toHaveTitle("Zarnel");
  await expect(page.locator("#launch")).toBeHidden();
  const fonts = () =>
    page.evaluate(() =>
      [...document.fonts].filter((font) => font.status === "loaded").map((font) => font.family),
    );
  await expect.poll(fonts).toEqual(expect.arrayContaining(["Roboto", "Zarnel"]));
});

test("the page that the app starts with counts as seen", async ({ page }) => {
  await page.goto("/categories");
  const seen = () =>
    page.evaluate(() => {
      const { requests = [] } = Reflect.get(globalThis, "__phone") ?? {};
      return requests.flatMap(({ details: [name, page] }: { details: [string, object] }) =>
        name === "screen_view" ? [page] : [],
      );
    });
  await expect.poll(seen).toEqual([{ screen_name: "/categories" }]);
});

test.describe("when a part of the app's own script is lost", () => {
  const part = /\/main1-\w+\.js/;

  test("it is asked for again", async ({ page }) => {
    await page.route(part, (route) => route.abort(), { times: 1 });
    await page.goto("/");
    await expect(page.getByRole("link", { name: "Browse categories" })).toBeVisible();
  });

  test.describe("and again", () => {
    test.use({ isFirstStart: true });

    test("the page says so in one's own language, and can be loaded anew", async ({ page }) => {
      await answerFirstQuestions(page, "el");
      await page.route(part, (route) => route.abort());
      await page.goto("/categories");
      await expect(page.getByRole("alert")).toHaveText("Κάτι πήγε στραβά. Δοκιμάστε ξανά.");
      await page.unroute(part);
      await page.getByRole("button", { name: "Δοκιμάστε ξανά" }).click();
      await expect(page.getByRole("link", { name: "Ανταλλακτικά" })).toBeVisible();
    });
  });
});

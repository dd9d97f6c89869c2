import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { rememberSession, rightsOf } from "./support/remembered_session.ts";

test("a message that arrives shows in the inbox without reloading", async ({ page }) => {
  await rememberSession(page, "nikos@zarnel.test");
  await page.goto("/conversations");
  const conversations = page.getByRole("button", { name: "Μαρία" });
  await expect(conversations.first()).toBeVisible();

  const headers = await rightsOf(page);
  const { conversations: hers } = await (
    await page.request.get("/sites/gr/api/chat", { headers })
  ).json();
  const shared = hers.find((each: { other_subscribers: { name: string }[] }) =>
    each.other_subscribers[0]?.name.startsWith("Νίκος"),
  );
  const isHeard = async () => {
    const message = { headers, data: { message: "Is it still there?" } };
    await page.request.post(`/sites/gr/api/chat/${shared.id}/messages`, message);
    await expect(conversations.first()).toContainText("Is it still there?1+", { timeout: 2000 });
  };
  await expect(isHeard).toPass(); // What is said before the page listens shows with the next message.
});

test("the first message of all shows in an empty inbox without reloading", async ({ page }) => {
  await rememberSession(page, "gr9@zarnel.test");
  await page.goto("/conversations");
  await expect(page.getByText("You have no messages")).toBeVisible();
  const headers = await rightsOf(page);
  const isHeard = async () => {
    const message = { headers, data: { message: "Is it still there?" } };
    await page.request.post(`/sites/gr/api/items/${known.kite}/messages`, message);
    await expect(page.getByRole("button", { name: "Μαρία" })).toBeVisible({ timeout: 2000 });
  };
  await expect(isHeard).toPass(); // what is said before the page listens shows with the next message
});

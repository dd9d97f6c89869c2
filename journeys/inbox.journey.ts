import type { Page, Route } from "@playwright/test";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { tellPhone } from "./support/phone.ts";
import { endSession, rememberSession, rightsOf } from "./support/remembered_session.ts";
import { scroll } from "./support/scroll.ts";
import { unreadableTexts } from "./support/unreadable_texts.ts";

/** Waits until the marketplace has told the page of an event. A slow phone may have to connect again. */
function listenIn(page: Page) {
  let heard = "";
  page.on("websocket", (connection) =>
    connection.on("framereceived", ({ payload }) => {
      heard += payload;
    }),
  );
  return (event: string) => expect.poll(() => heard).toContain(event);
}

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

test("a message that comes while the inbox is on its way shows in it", async ({ page }) => {
  await rememberSession(page);
  const headers = await rightsOf(page, "nikos@zarnel.test");
  const hears = listenIn(page);
  await page.goto("/navigation");
  await hears("subscription_succeeded");

  const loadTooEarly = async (route: Route) => {
    const response = await route.fetch();
    const message = { headers, data: { message: "Is it still there?" } };
    await page.request.post(`/sites/gr/api/chat/${known.conversation}/messages`, message);
    await hears("notify-user");
    await route.fulfill({ response });
  };
  await page.route(/api\/chat\?/, loadTooEarly, { times: 1 });
  await page.getByRole("link", { name: "Messages" }).click();
  await expect(page.getByRole("button", { name: "Is it still there?" })).toBeVisible();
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

test("who has read on in the inbox keeps their place when a message comes in", async ({ page }) => {
  await rememberSession(page);
  await page.route(/api\/chat\?/, (route) =>
    route.continue({ url: route.request().url().replace("limit=50", "limit=5") }),
  );
  const hears = listenIn(page);
  await page.goto("/conversations");
  await hears("subscription_succeeded"); // The page looks for news then, too.
  await expect(page.getByRole("button", { name: /ago/ }).first()).toBeVisible();
  const readOn = async () => {
    await scroll(page, 5000);
    await expect(page.getByRole("button", { name: "Βασιλική" })).toBeInViewport({ timeout: 500 });
  };
  await expect(readOn).toPass();
  await scroll(page, -300);
  const inSight = page.getByRole("button", { name: "Μιχάλης" });
  const progress = page.getByRole("progressbar");
  await expect(progress).toHaveCount(0);
  const place = await inSight.boundingBox();

  const headers = await rightsOf(page, "nikos@zarnel.test");
  const data = { message: "Is it still there?" };
  const path = `/sites/gr/api/chat/${known.conversation}/messages`;
  const end = page.waitForResponse(/api\/chat\?.*page=4/);
  await Promise.all([end, page.request.post(path, { headers, data })]);
  await expect(progress).toHaveCount(0);
  expect(await inSight.boundingBox()).toEqual(place);
  await scroll(page, -5000);
  await expect(page.getByRole("button", { name: "Is it still there?" })).toBeInViewport();
});

test("whose session ends in the inbox hears just that", async ({ page }) => {
  await rememberSession(page);
  await page.goto("/conversations");
  await expect(page.getByRole("button", { name: /ago/ }).first()).toBeVisible();
  await endSession(page);
  await tellPhone(page, "receivePush", { event: "user_updated" });
  const message = page.getByText("Your session has ended. Please log in again.");
  await expect(message).toBeVisible();
  await expect(message).toBeHidden();
  await expect(page.getByText("Please log in to continue")).toBeHidden({ timeout: 1 });
});

test("the inbox shows what was done in a conversation that a message of the phone has opened", async ({
  page,
}) => {
  await rememberSession(page);
  await page.goto("/conversations");
  const tile = page.getByRole("button", { name: "Ιωάννα" });
  await expect(tile).toBeVisible();
  const link = `zarnel://user/messages/${known.conversationAboutBoots}`;
  const field = page.getByRole("textbox", { name: "Write a message" });

  await tellPhone(page, "openLink", link);
  await field.fill("See you at six");
  await page.getByRole("button", { name: "Send" }).click();
  await expect(field).toHaveValue("");
  await expect(page.getByText("See you at six")).toBeVisible();
  await page.getByRole("button", { name: "Back", exact: true }).click();
  await expect(tile).toContainText("You: See you at six");

  await tellPhone(page, "openLink", link);
  await page.getByRole("button", { name: "About this person" }).click();
  await page.getByRole("button", { name: "Leave conversation" }).click();
  await page.getByRole("dialog").getByRole("button").last().click();
  await expect(page).toHaveURL("/conversations");
  await expect(tile).toBeHidden();
});

test("the last conversation stands above the menu's button, and a long name leaves the way back free and covers nothing", async ({
  page,
  world,
}) => {
  const name = "Konstantinopolitidopoulos".repeat(3);
  await world.control("person", { email: "nikos@zarnel.test", change: { name } });
  await rememberSession(page);
  await page.goto("/conversations");
  await expect(page.getByRole("button", { name }).first()).toBeVisible();
  const isAboveMenu = async () => {
    await scroll(page, 2000);
    const last = await page.getByRole("button", { name: /ago/ }).last().boundingBox();
    const menu = await page.getByRole("button", { name: "Menu" }).boundingBox();
    expect((last?.y ?? 0) + (last?.height ?? 0)).toBeLessThanOrEqual(menu?.y ?? 0);
  };
  await expect(isAboveMenu).toPass();

  await page.getByRole("button", { name }).last().click();
  await expect(page.getByRole("button", { name: "About this person" })).toBeVisible();
  await page.getByRole("button", { name: "Back", exact: true }).click();
  await expect(page).toHaveURL("/conversations");

  await world.control("person", {
    email: "nikos@zarnel.test",
    change: { name: "Nikos\n\n\nof\nthe\nhill" },
  });
  await page.goto(`/conversation/${known.conversation}`);
  const heading = page.getByRole("heading", { name: "Nikos of the hill" });
  await expect(heading).toBeVisible();
  expect((await heading.boundingBox())?.height).toBeLessThan(60);
  await world.control("person", { email: "nikos@zarnel.test", change: { name } });

  for (const address of [`/order/${known.orderToAccept}`, `/user_reviews/${known.nikos}`]) {
    await page.goto(address);
    await expect(page.getByText(name).first()).toBeVisible();
    expect(await unreadableTexts(page)).toEqual([]);
  }
});

test("the second tap of a double tap does nothing on the page that the first one has opened or uncovered", async ({
  page,
}) => {
  await rememberSession(page);
  await page.goto("/conversations");
  const middle = { x: 200, y: 130 };
  const ways = page.getByRole("button", { name: "Pay" }); // One stands above the messages, one among them.
  await expect(page.getByRole("button", { name: /Νίκος/ }).first()).toBeVisible();
  await page.mouse.click(middle.x, middle.y);
  await expect(ways).toHaveCount(2);
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  await page.getByPlaceholder("Write a message…").fill("Still here");
  await expect(page).toHaveURL(/\/conversation\//);
  await page.mouse.click(middle.x, middle.y);
  await expect(page).toHaveURL(/\/order\//);

  await page.getByRole("button", { name: "Back", exact: true }).click();
  await expect(page).toHaveURL(/\/conversation\//);
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  await page.getByPlaceholder("Write a message…").fill("Here again");
  await expect(page).toHaveURL(/\/conversation\//);
});

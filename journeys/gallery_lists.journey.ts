/*
 * Checks that long lists load their pages and keep the reader's place while rows are added, and
 * that sections and tiles go where they are sent. Every test works inside one named sample of a
 * gallery section, so equal texts in other samples don't get in the way. Where a list grows while
 * it is scrolled, the scrolling and the check are repeated together until the row is there.
 * `movement` follows a row frame by frame during an action, and the tests with two thousand rows
 * allow it less than a pixel.
 */
import type { Locator, Page } from "@playwright/test";
import { fingerOn } from "./support/finger.ts";
import { openSection } from "./support/gallery.ts";
import { expect, test } from "./support/journey.ts";

// Long lists, which rows are added to while somebody reads them.

const sample = (page: Page, name: string) => page.getByRole("group", { name, exact: true });
const button = (part: Locator, name: string) => part.getByRole("button", { name, exact: true });

// One of these names is the beginning of the other, which is why `sample` matches names exactly.
for (const [name, direction] of [
  ["PaginatedListview", "down"],
  ["PaginatedListview", "up"],
  ["PaginatedList", "down"],
] as const) {
  test(`${name} that grows ${direction} asks for its pages, and again after an error`, async ({
    page,
  }) => {
    await openSection(page, "Lists");
    const list = sample(page, name);
    // A positive wheel delta scrolls down, so a list that grows up needs a negative one.
    const sign = direction === "up" ? -1 : 1;
    if (direction === "up") await button(list, "From the bottom").click();
    // The counter includes failed requests: the first gives 16 entries, the second fails, the
    // third brings 24. With 8 more for each request, the fifth reaches the 40 expected at the end.
    await expect(list.getByText("Entries: 16, requests: 1")).toBeVisible();

    // The wheel acts on what is under the pointer, so the pointer has to be over the list first.
    await list.getByText("Entry 5", { exact: true }).hover();
    await page.mouse.wheel(0, 400 * sign);
    await expect(list.getByRole("alert")).toContainText("Something went wrong");
    await button(list, "Try again").click();
    await expect(list.getByText("Entries: 24, requests: 3")).toBeVisible();

    // One turn of the wheel reaches only as far as the rows loaded so far. The short timeout lets
    // the next turn follow soon.
    await expect(async () => {
      await page.mouse.wheel(0, 300 * sign);
      await expect(list.getByText("Entry 40", { exact: true })).toBeInViewport({ timeout: 200 });
    }).toPass();
    await expect(list.getByText("Entries: 40, requests: 5")).toBeVisible();
  });
}

/** Tells how far the text that is being read moves while something else happens. Each frame is looked at. */
async function movement(text: Locator, act: () => Promise<void>): Promise<number> {
  // The handle refers to the object inside the page, which the frame loop goes on changing while
  // `act` runs out here.
  const watched = await text.evaluateHandle((element) => {
    const list = element.closest("[role=group]") as Element;
    // Measured from the edge of the sample, so that scrolling the whole page doesn't count as
    // movement.
    const place = () => element.getBoundingClientRect().top - list.getBoundingClientRect().top;
    const start = place();
    const watch = { furthest: 0, frames: 0 };
    const look = () => {
      // A row that was taken away stands nowhere.
      watch.furthest = Math.max(
        watch.furthest,
        element.isConnected ? Math.abs(place() - start) : Number.POSITIVE_INFINITY,
      );
      watch.frames++;
      requestAnimationFrame(look);
    };
    look();
    return watch;
  });
  await act();
  // Even a quick action is watched for more than 30 frames, so a shift that is drawn a little
  // later counts too.
  await expect.poll(() => watched.evaluate(({ frames }) => frames)).toBeGreaterThan(30);
  return watched.evaluate(({ furthest }) => furthest);
}

for (const beginning of ["top", "bottom"]) {
  test(`two thousand rows that begin at the ${beginning} leave the reader where he is`, async ({
    page,
  }) => {
    await openSection(page, "Lists");
    const list = sample(page, "Two thousand rows");
    if (beginning === "bottom") await button(list, "Begin at the bottom").click();
    // The rows start out as 0 to 1999, and each click adds 30. From the top, one "Add below" in
    // the first round makes 2029 the last row. From the bottom, two clicks on "Add above" make -60
    // the first.
    const [first, middle, last] = beginning === "top" ? [0, 30, 2029] : [1999, 1970, -60];
    const sign = beginning === "top" ? 1 : -1;
    let text = list.getByText(`Message ${first} `);

    // Messages come in the middle, and at the end that the list has by then, where the loader is in sight.
    for (const { message, step } of [
      { message: middle, step: 400 },
      { message: last, step: 1_000_000 },
    ]) {
      await text.hover();
      text = list.getByText(`Message ${message} `);
      await expect(async () => {
        await page.mouse.wheel(0, sign * step);
        await expect(text).toBeInViewport({ timeout: 200 });
      }).toPass();
      for (const name of ["Add above", "Add below", "Add above"]) {
        // Anything under a pixel passes as rounding. A row that was taken away gives infinity and
        // fails.
        const moved = await movement(text, () => button(list, name).click());
        expect(moved, `${name} while reading ${message}`).toBeLessThan(1);
      }
    }
  });
}

test("a list that begins at the bottom shows what is new to who is there", async ({ page }) => {
  await openSection(page, "Lists");
  const list = sample(page, "Two thousand rows");
  await button(list, "Begin at the bottom").click();
  await list.getByText("Message 1999 ").hover();
  // The test doesn't scroll after this click, so the list itself has to follow its new end.
  await button(list, "Add below").click();
  await expect(list.getByText("Message 2029 ")).toBeInViewport();
});

test("a section is brought to the top, to the middle, or just into view", async ({ page }) => {
  await openSection(page, "Scrolling");
  const part = sample(page, "bringIntoView");
  const place = async () => (await part.getByText("Payment", { exact: true }).boundingBox())?.y;
  // The page is 300 pixels high, the section 140.
  const top = (await part.getByText("Address", { exact: true }).boundingBox())?.y ?? 0;
  // Offsets from the top of the view: "near" leaves the section at the lower edge, 300 - 140 =
  // 160, and "middle" halves what is left over, 160 / 2 = 80.
  for (const [name, expected] of Object.entries({ near: 160, top: 0, middle: 80 })) {
    await button(part, `Payment: ${name}`).click();
    await expect.poll(place).toBe(top + expected);
  }
});

test("tiles change places by a finger that rests on them first, by the mouse and by arrow keys", async ({
  page,
}) => {
  await openSection(page, "Scrolling");
  const part = sample(page, "ReorderableTiles");
  const order = () => part.getByText(/^[A-E]$/).allTextContents();
  // Looks the letter up at each call, so it gives the tile's present place after a move.
  const middleOf = async (letter: string) => {
    const box = await part.getByText(letter, { exact: true }).boundingBox();
    return { x: (box?.x ?? 0) + 60, y: (box?.y ?? 0) + 60 };
  };
  const touch = await fingerOn(page);

  const [start, end] = [await middleOf("A"), await middleOf("E")];
  await touch("touchStart", start);
  await expect(async () => {
    // Only a tile that was lifted follows the finger.
    await touch("touchMove", { x: start.x + 4, y: start.y });
    // This check doesn't wait by itself. It throws while the tile is still at rest, and `toPass`
    // then sends the small move again.
    expect((await middleOf("A")).x).not.toBe(start.x);
  }).toPass();
  // The tile may be dropped before the move was drawn.
  await Promise.all([touch("touchMove", end), touch("touchEnd")]);
  // The tile is taken out and put in at the end, and the others move up; A and E don't swap.
  await expect.poll(order).toEqual(["B", "C", "D", "E", "A"]);

  const target = await middleOf("D");
  // Spreading the values relies on `middleOf` giving x before y.
  await page.mouse.move(...(Object.values(await middleOf("B")) as [number, number]));
  await page.mouse.down();
  await page.mouse.move(target.x, target.y, { steps: 5 });
  await page.mouse.up();
  await expect.poll(order).toEqual(["C", "D", "B", "E", "A"]);

  const first = part.getByRole("slider", { name: "Letter" }).first();
  // C goes from place 0 to place 3, so one step down is a row of three tiles.
  await first.press("ArrowDown");
  await expect.poll(order).toEqual(["D", "B", "E", "C", "A"]);
  // The focus has to travel with the tile, or the next arrow key would move another one.
  await expect(part.getByRole("slider").nth(3)).toBeFocused();
});

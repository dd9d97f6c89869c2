import { expect, test } from "vitest";
import { OpenOverlays } from "./open_overlays";

const dialog = { kind: "dialog", isDismissible: true } as const;
const question = { kind: "dialog", isDismissible: false } as const;
const nothing = () => null;

test("an overlay answers once, and closes nothing but itself", async () => {
  const overlays = new OpenOverlays();
  const first = overlays.open<string>(dialog, nothing);
  const second = overlays.open<string>(dialog, nothing);

  first.close("one");
  first.close("again");
  expect(await first.result).toBe("one");
  expect(overlays.front?.id).toBe(1);

  second.close();
  expect(await second.result).toBeUndefined();
  expect(overlays.front).toBeUndefined();
});

test("only what may be dismissed is, from the front", async () => {
  const overlays = new OpenOverlays();
  expect(overlays.dismissFront()).toBe(false);

  const below = overlays.open(dialog, nothing);
  const front = overlays.open(question, nothing);
  expect(overlays.dismissFront()).toBe(true);
  expect(overlays.front?.options).toBe(question);

  front.close();
  expect(overlays.dismissFront()).toBe(true);
  expect(await below.result).toBeUndefined();
});

test("what is kept open for a while is dismissed afterwards", () => {
  const overlays = new OpenOverlays();
  overlays.open(dialog, nothing);
  overlays.keep(0, true);
  overlays.dismissFront();
  expect(overlays.front?.id).toBe(0);
  overlays.keep(0, false);
  overlays.dismissFront();
  expect(overlays.front).toBeUndefined();
});

test("an overlay stays with the page that it was opened on", async () => {
  const overlays = new OpenOverlays();
  let pages = ["home", "listing"];
  let changed = () => {};
  overlays.followPages({
    keys: () => pages,
    onChange(listener) {
      changed = listener;
      return () => {};
    },
  });
  const sheet = overlays.open(dialog, nothing);
  const goTo = (...keys: string[]) => {
    pages = keys;
    changed();
  };

  goTo("home", "listing", "seller");
  expect(overlays.front).toBeUndefined();
  expect(overlays.dismissFront()).toBe(false);

  goTo("home", "listing");
  expect(overlays.front?.id).toBe(0);

  goTo("home");
  expect(await sheet.result).toBeUndefined();
  expect(overlays.front).toBeUndefined();
});

test("what the first page opens before the pages are known stays with it", () => {
  const overlays = new OpenOverlays();
  let pages = ["home"];
  let changed = () => {};
  overlays.open(question, nothing);
  overlays.followPages({
    keys: () => pages,
    onChange(listener) {
      changed = listener;
      return () => {};
    },
  });
  changed();
  expect(overlays.front?.id).toBe(0);
  pages = ["home", "settings"];
  changed();
  expect(overlays.front).toBeUndefined();
});

import { expect, test, vi } from "vitest";

test("an escape key that takes back an accent closes nothing", async () => {
  const page = new EventTarget();
  vi.stubGlobal("document", page);
  const { onEscapeKey } = await import(".");
  const close = vi.fn(() => true);
  onEscapeKey(close);
  const press = (details: Partial<KeyboardEvent>) =>
    page.dispatchEvent(Object.assign(new Event("keydown"), { key: "Escape", ...details }));

  press({ isComposing: true, keyCode: 229 });
  press({ isComposing: false, keyCode: 229 }); // Safari
  expect(close).not.toHaveBeenCalled();
  press({ isComposing: false, keyCode: 27 });
  expect(close).toHaveBeenCalledOnce();
});

import { expect, test, vi } from "vitest";

test("a full browser keeps no old value, and the new one lasts for this run", async () => {
  const stored = new Map([["token", "old"]]);
  let hasRoom = false;
  vi.stubGlobal("localStorage", {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem(key: string, value: string) {
      if (!hasRoom) throw new DOMException("Full", "QuotaExceededError");
      stored.set(key, value);
    },
    removeItem: (key: string) => stored.delete(key),
  });
  const { webStorage } = await import("./web_storage");

  webStorage.setItem("token", "new");
  expect(webStorage.getItem("token")).toBe("new");
  expect(stored.has("token")).toBe(false);

  hasRoom = true;
  webStorage.setItem("token", "newer");
  stored.delete("token"); // Another window signs out.
  expect(webStorage.getItem("token")).toBeNull();
});

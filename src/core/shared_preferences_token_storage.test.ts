import { expect, it, vi } from "vitest";
import { preferences } from "@/platform/preferences";
import * as vault from "@/platform/secure_store";
import { SharedPreferencesTokenStorage } from "./shared_preferences_token_storage";

vi.mock("@/platform/secure_store", { spy: true });

it("takes over the token that an earlier version kept among the preferences", async () => {
  await preferences.write("token", "t1");
  const storage = new SharedPreferencesTokenStorage();
  expect(await storage.read()).toBe("t1");
  expect(preferences.read("token")).toBeUndefined();
  expect(await storage.read()).toBe("t1");
  await storage.delete();
  expect(await storage.read()).toBeUndefined();
});

it("gives out no token that couldn't be deleted, and deletes it later", async () => {
  const storage = new SharedPreferencesTokenStorage();
  await storage.write("t1");
  const locked = new Error("locked");
  vi.mocked(vault.deleteSecret).mockRejectedValueOnce(locked).mockRejectedValueOnce(locked);
  await expect(storage.delete()).rejects.toThrow("locked");
  expect(await storage.read()).toBeUndefined();
  expect(await vault.readSecret("token")).toBe("t1");
  expect(await new SharedPreferencesTokenStorage().read()).toBeUndefined();
  expect(await vault.readSecret("token")).toBeUndefined();

  await storage.write("t2");
  expect(await storage.read()).toBe("t2");
});

import { expect, it } from "vitest";
import { preferences } from "@/platform/preferences";
import { SharedPreferencesTokenStorage } from "./shared_preferences_token_storage";

it("takes over the token that an earlier version kept among the preferences", async () => {
  await preferences.write("token", "t1");
  const storage = new SharedPreferencesTokenStorage();
  expect(await storage.read()).toBe("t1");
  expect(preferences.read("token")).toBeUndefined();
  expect(await storage.read()).toBe("t1");
  await storage.delete();
  expect(await storage.read()).toBeUndefined();
});

import { afterEach, expect, it, vi } from "vitest";
import { deviceLanguage } from ".";

afterEach(() => vi.unstubAllGlobals());

it.each([
  ["el-GR", "el"],
  ["iw", "he"],
  ["C", "en"],
  ["en_US.UTF-8", "en"],
  ["", "en"],
])("a browser set to %o speaks %s", (language, spoken) => {
  vi.stubGlobal("navigator", { language });
  expect(deviceLanguage()).toBe(spoken);
});

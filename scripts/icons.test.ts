import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { made } from "./icons.mjs";

test("the icon font and its names are up to date with icons.json", () => {
  for (const [file, content] of Object.entries(made)) {
    expect(readFileSync(file).equals(content), `${file}: run node scripts/icons.mjs`).toBe(true);
  }
});

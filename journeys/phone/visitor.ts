// Uses one page for "visits.ts": `tsx journeys/phone/visitor.ts "sign in" main.js`.
import assert from "node:assert/strict";
import { readFileSync } from "node:fs";
import { readVisit } from "../drill/visits.ts";
import { PhoneVisit } from "./phone_visit.ts";

const [page = "", bundle = "main.js"] = process.argv.slice(2);
const visit = await readVisit(page);
const onPhone = await PhoneVisit.begin(readFileSync(bundle, "utf8"), visit);
const { phone } = onPhone;
try {
  await onPhone.goBackAndReturn();
  for (const step of visit.steps) await onPhone.take(step);
  assert.deepEqual(phone.errors, []);
} catch (error) {
  const { message } = error as Error;
  const { keepLastScreen } = await import("./last_screen.ts"); // Brings a browser along.
  const picture = await keepLastScreen(phone.screen, page);
  const texts = phone.screen.texts.join(" | ");
  console.log([`✗ ${page}: ${message}`, ...phone.errors, texts, picture].join("\n"));
  process.exitCode = 1;
}
await onPhone.end();
process.exit();

// Uses pages for "visits.ts".
import assert from "node:assert/strict";
import { readVisit } from "../drill/visits.ts";
import { AppCode } from "./app_code.ts";
import { takePages } from "./for_each_page.ts";
import { keepLastScreen } from "./last_screen.ts";
import { PhoneVisit } from "./phone_visit.ts";

const [bundle = ""] = process.argv.slice(2);
const app = new AppCode(bundle);

takePages(async (page) => {
  const visit = await readVisit(page);
  const onPhone = await PhoneVisit.begin(app, visit);
  const { phone } = onPhone;
  try {
    await onPhone.goBackAndReturn();
    for (const step of visit.steps) await onPhone.take(step);
    assert.deepEqual(phone.errors, []);
    return true;
  } catch (error) {
    const { message } = error as Error;
    const picture = await keepLastScreen(phone.screen, page);
    const texts = phone.screen.texts.join(" | ");
    console.log([`✗ ${page}: ${message}`, ...phone.errors, texts, picture].join("\n"));
    return false;
  } finally {
    await onPhone.end();
  }
});

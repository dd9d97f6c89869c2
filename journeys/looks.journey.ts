import type { Visit } from "./drill/visit.ts";
import { readVisits } from "./drill/visits.ts";
import { Watch } from "./drill/watch.ts";
import { answerFirstQuestions } from "./support/first_questions.ts";
import { expect, test } from "./support/journey.ts";
import { rememberSession } from "./support/remembered_session.ts";
import { unreadableTexts } from "./support/unreadable_texts.ts";

// Greek words are long, and few phones are narrower.
test.use({ isFirstStart: true, viewport: { width: 360, height: 740 } });

/** Whoever goes to several pages has loaded the app already. Only the first one may change the marketplace. */
const rounds: Visit[][] = [];
const pages = new Set(["gallery"]); // Only developers see it.
for (const visit of await readVisits()) {
  // What follows in the address tells only what the page shows.
  const [, page = ""] = visit.at.split(/[/?]/);
  if (pages.has(page)) continue;
  pages.add(page);
  const round = rounds.find(([first, ...others]) => first?.by === visit.by && others.length < 5);
  if (round && !visit.before) round.push(visit);
  else rounds.push([visit]);
}

for (const round of rounds) {
  const names = round.map(({ page }) => page).join(", ");
  test(`all texts can be read: ${names}`, async ({ page, world }) => {
    const [{ by, country, before }] = round as [Visit];
    await answerFirstQuestions(page, "el", country);
    if (by) await rememberSession(page, by);
    await before?.(world);
    for (const { page: name, at } of round) {
      const watch = new Watch(page);
      await page.goto(at);
      await watch.see();
      const faults = [...watch.problems.keys(), ...(await unreadableTexts(page))];
      expect.soft(faults, `${name} (${at})`).toEqual([]);
    }
  });
}

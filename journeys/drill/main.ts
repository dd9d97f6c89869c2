// Uses every page while one endpoint at a time answers badly, and goes on once all is well again:
//
//     npm run drill -- --page search --endpoint "GET /items" --fault slow --browsers 3
//
// Every option may be left out; a part of a name is enough. "--from search" leaves out the faults of
// the pages before it, so that a run that was ended can be gone on with. What people do on a page is
// told by the "*.drill.ts" files beside the journeys.
import { parseArgs } from "node:util";
import { giveUp, Obstacle } from "../../scripts/lib/command.mjs";
import { buildWebApp } from "../../scripts/lib/web_app.mjs";
import { type FaultName, faults, isDeed, isNotice } from "./faults.ts";
import { type Outcome, Robot, type Try } from "./robot.ts";
import { readVisits } from "./visits.ts";

const text = (usual: string) => ({ type: "string", default: usual }) as const;
const options = {
  ...{ page: text(""), endpoint: text(""), fault: text("") },
  ...{ from: text(""), browsers: text("6") },
};

/** Shares the tries among the robots, and tells at once which page they reach and which tries fail. */
async function carryOut(tries: Try[], robots: Robot[]): Promise<Outcome[]> {
  const outcomes: Outcome[] = [];
  const queue = tries.entries();
  const work = async (robot: Robot) => {
    for (const [place, attempt] of queue) {
      const { page } = attempt.visit;
      if (page !== tries[place - 1]?.visit.page) {
        console.log(`${place} of ${tries.length} begun, now: ${page}`);
      }
      const outcome = await robot.carryOut(attempt);
      outcomes[place] = outcome;
      for (const problem of outcome.problems.keys()) console.log(`${nameOf(attempt)}: ${problem}`);
    }
  };
  await Promise.all(robots.map(work));
  return outcomes;
}

/** Every endpoint that a page asked, with every fault. What many pages ask is tried with three of them. */
function triesWithFaults(outcomes: Outcome[], { page = "", endpoint = "", fault = "" }): Try[] {
  const names = (Object.keys(faults) as FaultName[]).filter((name) => name.includes(fault));
  const pagesThatAsk = new Map<string, number>();
  const tries: Try[] = [];
  for (const { visit, endpoints, done: expected } of outcomes) {
    const canSignIn = visit.by && !visit.isBlocked;
    for (const each of endpoints.filter((name) => name.includes(endpoint))) {
      const count = (pagesThatAsk.get(each) ?? 0) + 1;
      pagesThatAsk.set(each, count);
      if (count > 3 && !page) continue;
      // Only what changes something can be done without the app's knowing it.
      const possible = names.filter((name) => {
        const { isDoneAnyway, isOfSession } = faults[name];
        return (isDeed(each) || !isDoneAnyway) && (!isOfSession || (canSignIn && !isNotice(each)));
      });
      tries.push(...possible.map((name) => ({ visit, endpoint: each, fault: name, expected })));
    }
  }
  return tries;
}

const nameOf = ({ visit, endpoint, fault }: Try) =>
  [visit.page, endpoint ?? "all is well", fault].filter(Boolean).join(" | ");

function report(outcomes: Outcome[]) {
  const failures = outcomes.filter(({ problems }) => problems.size > 0);
  for (const failure of failures) {
    console.log(`\n✗ ${nameOf(failure)}`);
    for (const [problem, seen] of failure.problems) {
      const words = seen.replace(/\s+/g, " ").trim();
      console.log(`  ${problem}\n    seen: ${words.slice(0, 300) || "nothing"}`);
    }
  }
  console.log(`\n${outcomes.length} tried, ${failures.length} failed`);
  process.exitCode = failures.length > 0 ? 1 : 0;
}

try {
  const { values: wanted } = parseArgs({ options });
  const visits = (await readVisits()).filter(({ page }) => page.includes(wanted.page));
  console.log("Building the app…");
  await buildWebApp();
  const robots = await Promise.all(
    Array.from({ length: Number(wanted.browsers) }, () => Robot.start()),
  );
  const goodDays = await carryOut(
    visits.map((visit) => ({ visit })),
    robots,
  );
  let isReached = false;
  const badDays = triesWithFaults(goodDays, wanted).filter(({ visit }) => {
    isReached ||= visit.page.includes(wanted.from);
    return isReached;
  });
  console.log(`${visits.length} pages used, ${badDays.length} tries with faults follow`);
  report([...goodDays, ...(await carryOut(badDays, robots))]);
  await Promise.all(robots.map((robot) => robot.stop()));
  if (badDays.length === 0) throw new Obstacle("No page, endpoint or fault has such a name.");
} catch (error) {
  giveUp(error);
}

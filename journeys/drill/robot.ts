import { setTimeout as wait } from "node:timers/promises";
import { type Browser, chromium, type Page } from "@playwright/test";
import { type Marketplace, startMarketplace } from "../../marketplace/server.ts";
import config from "../../playwright.config.ts";
import { tellPhone } from "../support/phone.ts";
import { signIn } from "../support/sign_in.ts";
import { World } from "../support/world.ts";
import { openPhone, prepare } from "./browser_phone.ts";
import { countDeeds, type Deeds, doneTooOften } from "./deeds.ts";
import { endpointOf, type FaultName, faults, isDeed, tooLong } from "./faults.ts";
import { rememberAlerts } from "./glance.ts";
import type { Visit } from "./visit.ts";
import { Walk, wordsFor } from "./walk.ts";
import { Watch } from "./watch.ts";

/** One use of a page; all goes well unless an endpoint has a fault. */
export interface Try {
  visit: Visit;
  endpoint?: string;
  fault?: FaultName;
  /** What is done when all goes well. */
  expected?: Deeds;
}

export interface Outcome extends Try {
  /** What the page asked. */
  endpoints: string[];
  /** What went wrong, with the text that the page showed then. */
  problems: Map<string, string>;
  done: Deeds;
}

/** Whether something that people wanted to be done was never done. */
const isLost = (endpoint = "", fault: FaultName) => isDeed(endpoint) && notDone.includes(fault);
/** Whoever asks for a code too often has one already. */
const notDone = ["error 500", "no answer", "refused without a word"];

const isAskedToSignIn = (page: Page) => page.getByText("Log in with").last().isVisible();

/** People sign in where they are asked to, at the latest after their next tap; by themselves if they miss what to tap. */
async function signInAgain(page: Page, { by = "" }: Visit, walk: Walk, watch: Watch) {
  const isStuck = walk.step !== undefined && !(await walk.hasTap());
  if (!(await isAskedToSignIn(page))) await walk.insist();
  if (isStuck && !(await isAskedToSignIn(page))) {
    await tellPhone(page, "openLink", "zarnel://login");
    await watch.see("Email");
  }
  if (!(await isAskedToSignIn(page))) return;
  await signIn(page, by);
  await watch.see();
}

const { launchOptions } = config.use ?? {};

/** Now and then a browser doesn't answer any more. */
const longestTry = 5 * 60_000;

export class Robot {
  /** Until this resolves a request of the last try may still be on its way. */
  private quiet: Promise<unknown> | undefined;
  private deeds = (): Deeds => ({});

  private constructor(
    private browser: Browser,
    private readonly marketplace: Marketplace,
  ) {}

  static async start(): Promise<Robot> {
    return new Robot(await chromium.launch(launchOptions), await startMarketplace());
  }

  async stop() {
    await this.browser.close();
    await this.marketplace.close();
  }

  async carryOut(attempt: Try): Promise<Outcome> {
    if (!this.browser.isConnected()) this.browser = await chromium.launch(launchOptions);
    const page = await openPhone(this.browser, this.marketplace.url);
    await page.addInitScript(rememberAlerts);
    const watch = new Watch(page);
    const isTooLong = wait(longestTry, undefined, { ref: false }).then(() => {
      throw new Error("it never ended");
    });
    const noteFailure = (error: unknown) => watch.note(`The drill failed: ${error}`);
    await Promise.race([this.use(page, watch, attempt), isTooLong]).catch(noteFailure);
    await page.context().close().catch(noteFailure);
    await this.quiet;
    const done = this.deeds();
    for (const excess of doneTooOften(done, attempt.expected ?? done))
      watch.note(`does too much: ${excess}`);
    return { ...attempt, endpoints: [...watch.endpoints], problems: watch.problems, done };
  }

  private async use(page: Page, watch: Watch, { visit, endpoint, fault }: Try) {
    const world = new World(this.marketplace.url);
    await prepare(page, world, visit);
    this.deeds = countDeeds(this.marketplace.world);
    let isMet = false;
    if (fault) {
      const { isDoneAnyway, spoil } = faults[fault];
      await page.route("**", (route, request) => {
        if (endpointOf(request) !== endpoint || (isMet && isDoneAnyway)) return route.fallback();
        isMet = true;
        if (isDoneAnyway) this.quiet = wait(tooLong + 1000);
        return spoil(route, world);
      });
    }

    const walk = new Walk(page, world, watch, visit.steps);
    await page.goto(visit.at);
    // Where it fails, the page has come to rest.
    if (await walk.goOn()) await watch.see();
    const { step } = walk;
    if (step && walk.isSilent && !step.mayFailSilently) {
      watch.note(`fails without a word: ${wordsFor(page, step)}`);
    }
    if (step && (!fault || fault === "slow")) watch.note(`doesn't work: ${wordsFor(page, step)}`);
    if (!fault) return;
    if (!isMet) watch.note("never asks this endpoint");
    if (!step && !watch.complaints && isLost(endpoint, fault)) {
      watch.note("shows a success that isn't");
    }

    await page.unrouteAll({ behavior: "ignoreErrors" });
    // A refused token may end the session, and then there is another page.
    if (fault === "refused token" && watch.complaints.includes("Your session has ended.")) return;
    const isOver = fault === "session over";
    const isAsked = isOver && (await isAskedToSignIn(page));
    if (isAsked) await signInAgain(page, visit, walk, watch);
    if (visit.mayClose && step === visit.steps[0] && !page.url().endsWith(visit.at)) {
      watch.expectedStarts++;
      await page.goto(visit.at);
      await watch.see();
    }
    if (isOver && !isAsked) await signInAgain(page, visit, walk, watch);
    if (!(await walk.tryAgain())) {
      await Promise.all([this.quiet, wait(walk.step?.settlesIn)]);
      // Some pages need nobody to be signed in before the last tap.
      if (isOver && (await isAskedToSignIn(page))) await signInAgain(page, visit, walk, watch);
      if (!(await walk.tryAgain()))
        watch.note(`doesn't work once all is well again: ${wordsFor(page, walk.step!)}`);
    }
    if (watch.seen.text.includes("Try again")) {
      watch.note("offers to try again although all is well");
    }
  }
}

import { setTimeout as wait } from "node:timers/promises";
import type { Page, Request } from "@playwright/test";
import { endpointOf } from "./faults.ts";
import { type Glance, glance } from "./glance.ts";
import { find, type Sight } from "./visit.ts";

/** Follows what a page asks and shows, and notes what must never happen. */
export class Watch {
  /** What the page asked, in this order. */
  readonly endpoints = new Set<string>();
  /** What went wrong, with the text that the page showed then. */
  readonly problems = new Map<string, string>();
  /** What the page told about failures, each time that it was looked at. */
  complaints = "";
  /** How often the page may be loaded. */
  expectedStarts = 1;
  seen: Glance = { text: "", told: [], isLoading: false, complaint: "", technical: undefined };
  private starts = 0;
  private readonly running = new Set<Request>();
  /** Whether the page has asked for anything since the last look. The answer may be there already. */
  private hasAsked = false;

  constructor(private readonly page: Page) {
    // The code of all other pages would be on its way long after this one has come to rest.
    void page.addInitScript(() => {
      Object.defineProperty(globalThis, "loadAllCode", { set() {}, configurable: true });
    });
    page.on("pageerror", ({ message }) => this.note(`doesn't catch an error: ${message}`));
    page.on("domcontentloaded", () => {
      if (++this.starts > this.expectedStarts) this.note("starts the app anew");
    });
    page.on("request", (request) => this.follow(request));
    page.on("requestfinished", (request) => this.running.delete(request));
    page.on("requestfailed", (request) => this.running.delete(request));
  }

  note(problem: string) {
    if (!this.problems.has(problem)) this.problems.set(problem, this.seen.text);
  }

  /** Waits until all these are there, or until nothing happens any more. */
  async see(...sights: Sight[]): Promise<boolean> {
    // Looks are counted, not seconds: on a busy machine the page takes its time as well.
    for (let looks = 0, quiet = 0; looks < 400; looks++, quiet++) {
      await this.look();
      const areThere = sights.map(
        (sight) => this.wasTold(sight) || find(this.page, sight).isVisible(),
      );
      if (sights.length > 0 && (await Promise.all(areThere)).every(Boolean)) return true;
      if (this.running.size > 0 || this.hasAsked) quiet = 0;
      this.hasAsked = false;
      if (quiet >= (this.seen.isLoading ? 70 : 10)) {
        if (this.seen.isLoading) this.note("loads for ever");
        if (!this.seen.text.trim()) this.note("is blank");
        return false;
      }
      await wait(100);
    }
    this.note("never comes to rest");
    return false;
  }

  private wasTold(sight: Sight): boolean {
    if (typeof sight === "function") return false;
    return this.seen.told.some((line) =>
      typeof sight === "string" ? line === sight : sight.test(line),
    );
  }

  private follow(request: Request) {
    this.running.add(request);
    // The scripts of the next pages are fetched ahead.
    if (request.resourceType() !== "script") this.hasAsked = true;
    // A page also fetches files of its own, such as a photo that was chosen.
    const isForServer = request.url().startsWith("http");
    const isData = ["fetch", "xhr"].includes(request.resourceType());
    if (isData && isForServer) this.endpoints.add(endpointOf(request));
  }

  private async look() {
    // While one page gives way to the next there is nothing to look at.
    this.seen = await glance(this.page).catch(() => this.seen);
    this.complaints += this.seen.complaint;
    if (this.seen.technical)
      this.note(`shows what only developers understand: ${this.seen.technical}`);
  }
}

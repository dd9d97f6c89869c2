import type { Page } from "@playwright/test";
import type { World } from "../support/world.ts";
import { find, type Sight, type Step } from "./visit.ts";
import type { Watch } from "./watch.ts";

/** Takes one step of a visit after the other. Where one fails, it can go on later. */
export class Walk {
  private done = 0;
  private complaintsBefore = 0;
  /** Each step has put this into fields. It has to be there still when the step is taken again. */
  private readonly typed = new Map<Step, Record<string, string>>();

  constructor(
    private readonly page: Page,
    private readonly world: World,
    private readonly watch: Watch,
    private readonly steps: Step[],
  ) {}

  /** The step that is next, or that failed. */
  get step(): Step | undefined {
    return this.steps[this.done];
  }

  /** Whether people were told nothing about a failure since the step began. */
  get isSilent(): boolean {
    return this.watch.complaints.length === this.complaintsBefore;
  }

  /** Answers whether the last step was reached. */
  async goOn(): Promise<boolean> {
    for (; this.step; this.done++) {
      this.complaintsBefore = this.watch.complaints.length;
      // Whether something couldn't be done shows in what is seen afterwards.
      await this.act(this.step).catch(() => {});
      if (!(await this.watch.see(...[this.step.see].flat()))) return false;
    }
    return true;
  }

  /** Wants what has failed once more, whatever comes of it. */
  async insist(): Promise<void> {
    if (!(await this.tapTryAgain()) && this.step) await this.act(this.step).catch(() => {});
    await this.watch.see();
    await this.noteIfReached();
  }

  /** Where what the step is for is in sight, the next one follows, unless something has to be typed before. */
  private async noteIfReached(): Promise<void> {
    if (!this.step || (this.step.fill && !this.typed.has(this.step))) return;
    const isThere = [this.step.see].flat().map((sight) => find(this.page, sight).isVisible());
    if ((await Promise.all(isThere)).every(Boolean)) this.done++;
  }

  private async tapTryAgain(): Promise<boolean> {
    const offers = await this.page.getByText("Try again", { exact: true }).all();
    for (const offer of offers) await offer.click().catch(() => {});
    return offers.length > 0;
  }

  /** Does what a person does after a failure, and goes on. */
  async tryAgain(): Promise<boolean> {
    const { mend = [], see = [] } = this.step ?? {};
    if (await this.tapTryAgain()) await this.watch.see(...[see].flat());
    for (const step of mend) {
      await this.act(step).catch(() => {});
      await this.watch.see(...[step.see].flat());
    }
    // A sheet that was closed with that is still in sight for a moment, but hears no tap.
    if (mend.length > 0) await this.watch.see();
    await this.noteIfReached();

    // What the failure has closed is opened anew.
    const last = this.done;
    while (this.done > 0 && !(await this.canAct())) this.done--;
    if (!(await this.canAct())) this.done = last;
    return this.goOn();
  }

  /** Whether the step has something to tap that is in sight and can be tapped. */
  async hasTap(): Promise<boolean> {
    const { tap } = this.step ?? {};
    return tap !== undefined && (await this.canAct()) && (await find(this.page, tap).isEnabled());
  }

  /** Whether all that the step needs is in sight. */
  private async canAct(): Promise<boolean> {
    const { fill = {}, tap } = this.step ?? {};
    const needed = [...Object.keys(fill), ...(tap ? [tap] : [])];
    const areThere = needed.map((sight) => find(this.page, sight).isVisible());
    return (await Promise.all(areThere)).every(Boolean);
  }

  private async act(step: Step) {
    const { openLetter, reload, fill = {}, tap, scroll } = step;
    if (openLetter) {
      this.watch.expectedStarts++;
      await this.page.goto((await this.world.lastLetter()).link ?? "");
    }
    if (reload) {
      this.watch.expectedStarts++;
      await this.page.reload();
    }
    for (const [name, text] of Object.entries(fill)) {
      if (await this.watch.see(name)) await this.type(step, name, text);
    }
    if (tap && (await this.watch.see(tap))) await find(this.page, tap).click();
    if (scroll) {
      await this.page.mouse.move(200, 600);
      // Long lists get longer while they are drawn.
      for (let turns = 0; turns < 3; turns++) {
        await this.page.mouse.wheel(0, 9000);
        await this.page.waitForTimeout(300);
      }
    }
  }

  private async type(step: Step, name: string, text: string) {
    const field = find(this.page, name);
    if (!(await field.isEditable())) return;
    const typed = this.typed.get(step) ?? {};
    const before = typed[name];
    // Some fields set their digits in groups.
    const bare = (each: string) => each.replace(/\s/g, "");
    if (before && bare(await field.inputValue()) !== bare(before)) {
      this.watch.note(`loses what was typed into "${name}"`);
    }
    // The same text once more would be no change.
    await field.clear();
    await field.fill(text);
    this.typed.set(step, { ...typed, [name]: text });
  }
}

/** 'tap "Follow" → "Following"' */
export function wordsFor(page: Page, { openLetter, fill, tap, scroll, see }: Step): string {
  const nameOf = (sight: Sight) => (typeof sight === "function" ? String(sight(page)) : `${sight}`);
  const deeds = [
    openLetter && "open the letter",
    fill && `fill in ${Object.keys(fill).join(" and ")}`,
    tap && `tap ${nameOf(tap)}`,
    scroll && "scroll",
  ];
  return `${deeds.filter(Boolean).join(", ")} → ${[see].flat().map(nameOf).join(" and ")}`.trim();
}

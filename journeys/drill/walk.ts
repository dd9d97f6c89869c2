import type { Page } from "@playwright/test";
import type { World } from "../support/world.ts";
import { find, type Sight, type Step } from "./visit.ts";
import type { Watch } from "./watch.ts";

/** Takes one step of a visit after the other. Where one fails, it can go on later. */
export class Walk {
  private done = 0;
  private complaintsBefore = 0;
  /** What the current step put into fields; it has to be there still when the step is taken again. */
  private typed: Record<string, string> = {};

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
    for (; this.step; this.done++, this.typed = {}) {
      this.complaintsBefore = this.watch.complaints.length;
      // Whether something couldn't be done shows in what is seen afterwards.
      await this.act(this.step).catch(() => {});
      if (!(await this.watch.see(...[this.step.see].flat()))) return false;
    }
    return true;
  }

  /** Takes up every offer to try again before it goes on. */
  async tryAgain(): Promise<boolean> {
    for (const offer of await this.page.getByText("Try again", { exact: true }).all()) {
      await offer.click().catch(() => {});
    }
    await this.watch.see();
    return this.goOn();
  }

  private async act({ openLetter, fill = {}, tap, scroll }: Step) {
    if (openLetter) {
      this.watch.expectedStarts++;
      await this.page.goto((await this.world.lastLetter()).link ?? "");
    }
    for (const [name, text] of Object.entries(fill)) {
      if (await this.watch.see(name)) await this.type(name, text);
    }
    if (tap && (await this.watch.see(tap))) await find(this.page, tap).click();
    if (scroll) {
      await this.page.mouse.move(200, 600);
      await this.page.mouse.wheel(0, 9000);
    }
  }

  private async type(name: string, text: string) {
    const field = find(this.page, name);
    const before = this.typed[name];
    if (before && (await field.inputValue()) !== before) {
      this.watch.note(`loses what was typed into "${name}"`);
    }
    // The same text once more would be no change.
    await field.clear();
    await field.fill(text);
    this.typed[name] = text;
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

import assert from "node:assert/strict";
import { setTimeout as pause } from "node:timers/promises";
import type { Page } from "@playwright/test";
import { startWithPeople } from "../../marketplace/testing.ts";
import { find, type Sight, type Step, type Visit } from "../drill/visit.ts";
import { firstAnswers } from "../support/first_questions.ts";
import { World } from "../support/world.ts";
import type { AppCode } from "./app_code.ts";
import { Phone } from "./phone.ts";
import { englishReader, type Reader } from "./phrase_book.ts";
import { hardToHit } from "./screen/touch.ts";
import type { View } from "./screen/view.ts";
import { nameOf } from "./screen/words.ts";
import { Sights } from "./sights.ts";
import { soon } from "./soon.ts";
import { unheard } from "./unheard.ts";

/** Does on a made-up phone what people do on a page. */
export class PhoneVisit {
  private constructor(
    readonly phone: Phone,
    private readonly visit: Visit,
    private readonly world: World,
    private readonly reader: Reader,
    readonly end: () => Promise<void>,
  ) {}

  /** Starts the app with a marketplace of its own. */
  static async begin(app: AppCode, visit: Visit, reader = englishReader): Promise<PhoneVisit> {
    const people = await startWithPeople();
    const { url, close } = people.marketplace;
    const memory = await memoryOf(visit, people, reader.language);
    const world = new World(url);
    await visit.before?.(world);
    const locale = { languageCode: reader.language, regionCode: "GR" };
    const modules = { ExpoLocalization: { getLocales: () => [locale] } };
    const phone = new Phone(app, url, memory, modules);
    const begun = new PhoneVisit(phone, visit, world, reader, () => {
      phone.end();
      return close();
    });
    await begun.open();
    return begun;
  }

  private open = () =>
    soon(() => assert(this.phone.openPage(this.visit.at), "The app never starts"));

  /** Whoever goes back before they have done anything is home again, or out of the app. */
  async goBackAndReturn(): Promise<void> {
    const { fill = {}, tap = [], see } = this.visit.steps[0]!;
    const [first = ""] = [Object.keys(fill), tap, see].flat();
    await soon(() => this.look(first));
    this.phone.screen.keyboard.hide();
    this.phone.goBack();
    await soon(() => this.phone.wasLeft || this.look("Menu"));
    if (!this.phone.wasLeft) await this.open();
  }

  async take({ openLetter, fill = {}, tap, scroll, see }: Step): Promise<void> {
    const { screen } = this.phone;
    if (openLetter) this.phone.openLink((await this.world.lastLetter()).link ?? "");
    let isSent = false;
    for (const [name, text] of Object.entries(fill)) {
      await soon(() => screen.fill(this.look(name), this.reader.write(text)));
      const isLast = name === Object.keys(fill).at(-1);
      if (screen.actionKey === "next" && !isLast) await this.goToNextField();
      if (screen.actionKey !== "go") continue;
      screen.pressActionKey();
      isSent = true;
    }
    if (tap && !isSent) {
      await soon(() => this.look(tap));
      // A person sees a button before they press it.
      await pause(350);
      await soon(() => screen.tap(this.look(tap)));
    }
    // Long lists get longer while they are drawn.
    for (let turns = 0; scroll && turns < 3; turns++) {
      const list = await soon(() => Sights.on(this.phone).list ?? assert.fail("Nothing scrolls"));
      screen.layout.scrolling.scroll(list, { x: 0, y: Infinity });
      await pause(300);
    }
    for (const sight of [see].flat()) await soon(() => this.look(sight));
    await soon(() => assert(!screen.keyboard.isAstray, "The keyboard has outlasted its field"));
    assert.deepEqual(unheard(screen.layout.views), []);
    const small = hardToHit(screen.layout).map(nameOf);
    assert.deepEqual(small, [], `Hard to hit: ${small}`);
  }

  /** The keyboard stays for another field that takes text, and goes where none follows. */
  private async goToNextField(): Promise<void> {
    const { keyboard, pressActionKey } = this.phone.screen;
    const last = keyboard.field?.handle;
    pressActionKey();
    await soon(() => assert(keyboard.field?.handle !== last, '"Next" leads nowhere'));
    assert.equal(keyboard.isUp, keyboard.field !== undefined, "The keyboard goes and comes again");
  }

  /** Fails as long as it isn't there. */
  private look(sight: Sight): View {
    const page = this.reader.read(Sights.on(this.phone)) as unknown as Page;
    const found = find(page, sight) as unknown as Sights;
    return found.view ?? assert.fail(`Nobody sees ${sight}`);
  }
}

/** What the phone remembers from earlier: the answers to its first questions, and who is signed in. */
async function memoryOf(
  { by, country }: Visit,
  { call, tokenOf }: Awaited<ReturnType<typeof startWithPeople>>,
  language: string,
): Promise<Map<string, string>> {
  const memory = new Map(firstAnswers(language, country));
  if (!by) return memory;
  const [name = ""] = by.split("@");
  const { user } = (await call(name, "GET", "/me")).body;
  return memory
    .set("secure/token", tokenOf(name))
    .set("personal/user_record", JSON.stringify(user));
}

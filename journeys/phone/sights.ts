import type { Phone } from "./phone.ts";
import { screensInSight } from "./screen/layers.ts";
import type { Layout } from "./screen/layout.ts";
import type { View } from "./screen/view.ts";
import { inOneLine, isWritten, labelOf, nameOf, textOf } from "./screen/words.ts";

interface Place {
  view: View;
  /** All that the view lies in, from the outermost on. */
  around: View[];
  hasSize: boolean;
}

interface Traits {
  name?: string | RegExp;
  exact?: boolean;
  checked?: boolean;
  disabled?: boolean;
}

interface Filter {
  hasText?: string | RegExp;
  hasNotText?: string | RegExp;
  visible?: boolean;
}

/** Finds views on the phone's screen as Playwright finds elements, with as much of it as the visits use. */
export class Sights {
  private constructor(
    private readonly page: Place[],
    private readonly found: Place[],
    private readonly openedBeside: number,
  ) {}

  static on({ screen: { layout }, opened }: Phone): Sights {
    const page = layout.views.flatMap((view) => placesIn(view, [], layout));
    return new Sights(page, page, opened.length);
  }

  /** The last one, which mostly lies in front. */
  get view(): View | undefined {
    return this.found.at(-1)?.view;
  }

  /** What scrolls in front. */
  get list(): View | undefined {
    return this.inside(({ view }) => view.name === "RCTScrollView").view;
  }

  getByRole = (role: string, traits: Traits = {}) =>
    this.inside((place) => isRead(place) && roleOf(place.view) === role && has(place, traits));

  getByText = (text: string | RegExp, { exact = false } = {}) =>
    this.inside(({ view }) => isWritten(view) && fits(textOf(view), text, exact));

  getByLabel = (text: string | RegExp, { exact = false } = {}) =>
    this.inside(({ view, around }) => fits(labelOf(view, around), text, exact));

  getByPlaceholder = (text: string | RegExp, { exact = false } = {}) =>
    this.inside(({ view }) => fits(view.props.placeholder, text, exact));

  /** A page of the web lies in a frame, in the browser. */
  frameLocator = () => this.inside(({ view }) => view.name === "RNCWebView");

  locator = (selector: string) => {
    if (selector !== "..") return this.inside(({ view }) => isShownFor(selector, view));
    const outer = this.found.map(({ around }) => around.at(-1));
    return this.choose(this.page.filter(({ view }) => outer.includes(view)));
  };

  filter = ({ hasText = "", hasNotText, visible = false }: Filter) =>
    this.choose(
      this.found.filter(({ view, hasSize }) => {
        const text = textOf(view);
        const isRight = fits(text, hasText) && !(hasNotText && fits(text, hasNotText));
        return isRight && (hasSize || !visible);
      }),
    );

  or = (other: Sights) =>
    this.choose(
      this.page.filter((place) => this.found.includes(place) || other.found.includes(place)),
    );

  first = () => this.choose(this.found.slice(0, 1));
  last = () => this.choose(this.found.slice(-1));

  /** What the app has opened beside itself is another page of the browser. */
  context = () => ({ pages: () => Array<Sights>(1 + this.openedBeside).fill(this) });

  private choose = (places: Place[]) => new Sights(this.page, places, this.openedBeside);

  private inside(isRight: (place: Place) => boolean): Sights {
    const outer = new Set(this.found.map(({ view }) => view));
    const isInside = ({ around }: Place) =>
      this.found === this.page || around.some((view) => outer.has(view));
    return this.choose(this.page.filter((place) => isRight(place) && isInside(place)));
  }
}

function placesIn(view: View, around: View[], layout: Layout): Place[] {
  if (view.props.display === "none") return [];
  const inner = view.name === "RNSScreenStack" ? screensInSight(view.children) : view.children;
  // What stands within a text has no place of its own.
  const { width, height } = layout.places.get(view.handle) ?? { width: 1, height: 1 };
  return [
    { view, around, hasSize: width > 0 && height > 0 },
    ...inner.flatMap((each) => placesIn(each, [...around, view], layout)),
  ];
}

/** Whether a screen reader gets there. */
const isRead = ({ view, around }: Place) =>
  [view, ...around].every(({ props }) => props.importantForAccessibility !== "no-hide-descendants");

const nativeRoles: Record<string, string> = {
  AndroidSwitch: "switch",
  AndroidTextInput: "textbox",
};

const roleOf = ({ name, props }: View) => props.role ?? nativeRoles[name];

function has({ view, around }: Place, { name, exact, checked, disabled }: Traits): boolean {
  const state = view.props.accessibilityState as Traits | undefined;
  const isChecked = Boolean(state?.checked ?? view.props.on);
  return (
    (name === undefined || fits(labelOf(view, around) ?? nameOf(view), name, exact)) &&
    (checked === undefined || checked === isChecked) &&
    (disabled === undefined || disabled === Boolean(state?.disabled))
  );
}

function fits(text: unknown, wanted: string | RegExp, isExact = false): boolean {
  if (typeof text !== "string") return false;
  if (wanted instanceof RegExp) return wanted.test(text);
  return isExact ? text === inOneLine(wanted) : text.includes(wanted);
}

/** The phone has views of its own for what a browser shows in these elements. */
function isShownFor(selector: string, { name, props }: View): boolean {
  const [, address] = /^img\[src\*="(.*)"\]$/.exec(selector) ?? [];
  if (address) return Boolean(JSON.stringify(props.source)?.includes(address));
  const names: Record<string, string> = {
    html: "RNSScreenStack",
    "iframe[src^='blob:']": "RNPdfRendererView",
    ins: "RNGoogleMobileAdsBannerView",
  };
  return name === names[selector];
}

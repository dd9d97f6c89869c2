import { openWebPage } from "../web_page.ts";
import { display, insets } from "./display.ts";
import { Frames } from "./frames.ts";
import { Keyboard, type Tell } from "./keyboard.ts";
import { screensInSight, scrolls } from "./layers.ts";
import { Layout } from "./layout.ts";
import { middleOf, type Point, start } from "./places.ts";
import { TextField } from "./text_field.ts";
import { touchedAt } from "./touch.ts";
import { type Hear, makers, type Props, type View } from "./view.ts";
import { labelOf, nameOf, textOf } from "./words.ts";
import { write } from "./write.ts";

/** So much of a field has to be seen by whoever types. */
const lineHeight = 20;

/** Keeps the views where a phone would draw them, so that they can be read and touched. */
export class Screen {
  readonly frames = new Frames();
  private handleEvent: Hear = () => {};
  private hear: Hear = (handle, event, details) => {
    const key = event === "topScroll" ? handle : undefined;
    this.frames.add("events", () => this.handleEvent(handle, event, details), key);
  };
  readonly layout = new Layout((...event) => this.hear(...event));
  readonly keyboard: Keyboard;
  private readonly fields = new Map<unknown, TextField>();
  private readonly greeted = new Set<unknown>();
  /** No page of the web can be had. */
  isOffline = false;
  /** Documents break off before their end. */
  breaksDocuments = false;
  /** Whether the clock and the other signs at the top are light or dark. */
  statusBar = "light-content";

  constructor(tell: Tell) {
    this.keyboard = new Keyboard((...event) => this.hear(...event), tell);
  }

  /** What can be read, from the bottom layer to the top one. */
  get texts(): string[] {
    return this.all.filter((view) => view.name === "RCTText").map(textOf);
  }

  /** Fails as long as it isn't there. */
  findButton(name: string): View {
    return this.find(name, (view) => view.props.accessible === true);
  }

  press(name: string): void {
    this.tap(this.findButton(name));
  }

  /** Scrolls there and taps. Fails as long as something else takes the touch. */
  tap(view: View): void {
    this.touch(view)();
  }

  /** The same with a finger that rests there until it is told to let go, there or where it has slipped to. */
  touch(view: View): (at?: Point) => void {
    const path = pathTo(view, this.layout.views);
    // A link within a text has no place of its own.
    const aim = path.findLast(({ handle }) => this.layout.places.has(handle)) ?? view;
    this.layout.scrolling.reveal(aim, path, this.layout.placeOf);
    const point = middleOf(this.layout.placeOf(aim));
    if (this.keyboard.covers(point)) {
      this.keyboard.hide();
      throw new Error(`The keyboard has covered "${nameOf(view)}".`);
    }
    const touched = touchedAt(this.layout, point);
    if (!touched || !pathTo(touched, [aim]).length) {
      throw new Error(`"${nameOf(view)}" can't be touched, but "${touched && nameOf(touched)}".`);
    }
    const { name, handle, props, press } = aim.handle === view.handle ? touched : view;
    if (press) return press;
    if (name === "AndroidSwitch") this.hear(handle, "topChange", { value: !props.on });
    this.tellTouch(handle, "topTouchStart", point);
    return (at = point) => {
      if (at !== point) this.tellTouch(handle, "topTouchMove", at);
      this.tellTouch(handle, "topTouchEnd", at);
    };
  }

  private tellTouch(handle: unknown, event: string, at: Point): void {
    const touch = this.touchAt(at);
    const touches = /End|Cancel/.test(event) ? [] : [touch];
    this.hear(handle, event, {
      ...touch,
      changedTouches: [touch],
      targetTouches: [touch],
      touches,
    });
  }

  /** The view that first felt the touch hears of it to the end, but with the place in the view that is there by then. */
  private touchAt({ x, y }: Point) {
    const under = touchedAt(this.layout, { x, y });
    const place = under ? this.layout.placeOf(under) : start;
    const location = { locationX: x - place.x, locationY: y - place.y };
    return { identifier: 0, pageX: x, pageY: y, ...location, timestamp: Date.now() };
  }

  /** A finger moves what scrolls around the view. */
  swipe(view: View, way: Point): void {
    this.drag(view, way)();
  }

  /** The same with a finger that rests there until it is told to let go. What scrolls takes the touch over. */
  drag(view: View, way: Point): () => void {
    const { views, scrolling, placeOf } = this.layout;
    const outer = pathTo(view, views).findLast(scrolls);
    if (!outer) throw new Error(`Nothing scrolls around "${nameOf(view)}".`);
    const point = middleOf(placeOf(view));
    this.tellTouch(view.handle, "topTouchStart", point);
    this.tellTouch(view.handle, "topTouchCancel", point);
    this.hear(outer.handle, "topScrollBeginDrag", {});
    const { x, y } = scrolling.offsetOf(outer) ?? start;
    scrolling.scroll(outer, { x: x - way.x, y: y - way.y });
    return () => this.hear(outer.handle, "topScrollEndDrag", {});
  }

  type(name: string, text: string): Promise<void> {
    return this.fill(this.find(name, isField, this.fieldName), text);
  }

  /**
   * Taps the field and types this instead of what is there. Fails until the keyboard is there, and as long as the
   * field can't be seen above it.
   */
  fill(field: View, text: string): Promise<void> {
    const { keyboard, layout } = this;
    const name = this.fieldName(field) ?? field.props.placeholder;
    if (keyboard.field?.handle !== field.handle) this.tap(field);
    if (!keyboard.isUpFor(field)) throw new Error(`No keyboard comes up for "${name}".`);
    this.showField();
    if (keyboard.leaves(layout.placeOf(field)) < lineHeight)
      throw new Error(`The keyboard covers "${name}".`);
    return write(this.fieldOf(field), text, this.frames, () => keyboard.isUpFor(field));
  }

  /** What the key in the keyboard's corner does: "next", "go", "search" … */
  get actionKey(): unknown {
    const { field, isUp } = this.keyboard;
    return isUp && field ? this.fieldOf(field).props.returnKeyType : undefined;
  }

  pressActionKey = (): void => {
    const { field: view, isUp } = this.keyboard;
    if (!view || !isUp) throw new Error("There is no keyboard.");
    const field = this.fieldOf(view);
    const { submitBehavior } = field.props;
    if (submitBehavior === "newline") field.type("\n");
    else this.hear(view.handle, "topSubmitEditing", { text: field.text });
    if (submitBehavior === "blurAndSubmit") this.keyboard.blur(view);
  };

  private fieldOf({ handle }: View): TextField {
    const known = this.fields.get(handle);
    if (known) return known;
    const hear = (event: string, details: object) => this.hear(handle, event, details);
    const field = new TextField(hear, () => this.keyboard.field?.handle === handle);
    this.fields.set(handle, field);
    return field;
  }

  private showField(): void {
    const { field } = this.keyboard;
    if (!field) return;
    const { views, scrolling, placeOf } = this.layout;
    scrolling.show(field, pathTo(field, views).slice(0, -1), placeOf);
  }

  private get all(): View[] {
    const withChildren = (view: View): View[] =>
      view.props.display === "none" ? [] : [view, ...view.children.flatMap(withChildren)];
    return this.layout.views.flatMap(withChildren);
  }

  private fieldName = (field: View) => labelOf(field, pathTo(field, this.layout.views));

  private find(
    name: string,
    isRight: (view: View) => boolean,
    nameIn: (view: View) => string | undefined = nameOf,
  ): View {
    const view = this.all.findLast((view) => isRight(view) && nameIn(view) === name);
    if (!view) throw new Error(`Nothing on the screen is called "${name}".`);
    return view;
  }

  /** Changes that come together are drawn together. */
  private drawSoon = (): void => this.frames.add("drawing", this.draw);

  private draw = (): void => {
    if (this.layout.tell()) this.showField();
    for (const view of this.all) {
      if (isField(view)) this.fieldOf(view).draw(view.props);
      this.greet(view);
    }
    const { field, lost } = this.keyboard;
    if (lost && pathTo(lost, this.layout.views).length === 0) this.keyboard.hide();
    if (!field) return;
    const path = pathTo(field, this.layout.views);
    const heir = path.length === 0 && this.all.find(this.takesFocus);
    if (heir) this.keyboard.passOn(heir);
    else if (path.some(({ props }) => props.display === "none")) this.keyboard.lose(field);
    else if (!isInSight(path)) this.keyboard.blur(field);
  };

  /** Android gives the focus of a field that was taken away to the first one that is left. */
  private takesFocus = (view: View): boolean =>
    isField(view) &&
    view.props.editable !== false &&
    this.layout.placeOf(view).height > 0 &&
    isInSight(pathTo(view, this.layout.views));

  /** Some views tell the app something as soon as they are there. */
  private greet(view: View): void {
    const { name, handle } = view;
    if (this.greeted.has(handle)) return;
    this.greeted.add(handle);
    if (name === "RNCWebView" && this.isOffline) this.hear(handle, "topLoadingError", {});
    else if (name === "RNCWebView") {
      openWebPage(view, this.hear, (views) => {
        this.layout.fill(view, views);
        this.drawSoon();
      });
    }
    if (name === "RNPdfRendererView" && this.breaksDocuments) this.hear(handle, "topError", {});
    if (view.props.autoFocus) this.focus(view);
    if (name.endsWith("ExpoCamera")) this.hear(handle, "topCameraReady", {});
    if (name === "RNGoogleMobileAdsBannerView")
      this.hear(handle, "topNativeEvent", { type: "onSizeChange", width: 411, height: 64 });
    if (name === "RNCSafeAreaProvider")
      this.hear(handle, "topInsetsChange", { insets, frame: { x: 0, y: 0, ...display } });
  }

  private focus(field: View): void {
    this.keyboard.focus(field);
    this.fieldOf(field).tellCaret();
    this.showField();
  }

  private obey(view: View, command: string, details: number[]): void {
    const [x = 0, y = 0] = details;
    if (command === "focus") this.focus(view);
    if (command === "blur") this.keyboard.blur(view);
    if (command === "setTextAndSelection")
      this.fieldOf(view).change(...(details as unknown as Parameters<TextField["change"]>));
    if (command === "scrollTo") this.layout.scrolling.scroll(view, { x, y });
    if (command === "scrollToEnd") this.layout.scrolling.scroll(view, { x: 0, y: Infinity });
  }

  /** Changes a view beside React. */
  readonly move = (view: object, props: object): void => {
    this.layout.change(view as View, props as Props);
    this.drawSoon();
  };

  readonly modules = {
    StatusBarManager: {
      getConstants: () => ({ HEIGHT: insets.top, DEFAULT_BACKGROUND_COLOR: 0 }),
      setStyle: (style: string) => {
        this.statusBar = style;
      },
    },
  };

  /** React draws by calling these. */
  readonly renderer = {
    ...makers,
    registerEventHandler: (hear: Hear) => {
      this.handleEvent = hear;
    },
    findShadowNodeByTag_DEPRECATED: (tag: number) => this.all.find((view) => view.tag === tag),
    completeRoot: (_: number, views: View[]) => {
      this.layout.show(views);
      this.drawSoon();
    },
    measure: this.layout.answers.measure,
    measureInWindow: this.layout.answers.measureInWindow,
    dispatchCommand: (view: View, command: string, details: number[]) =>
      this.frames.add("commands", () => this.obey(view, command, details)),
    sendAccessibilityEvent() {},
    setIsJSResponder() {},
    setNativeProps() {},
  };
}

const isField = ({ name }: View): boolean => name === "AndroidTextInput";

/** A view with all that it lies in, from the outermost on. */
function pathTo({ handle }: View, views: readonly View[]): View[] {
  for (const view of views) {
    if (view.handle === handle) return [view];
    const inner = pathTo({ handle } as View, view.children);
    if (inner.length > 0) return [view, ...inner];
  }
  return [];
}

/** Whether nothing has taken the view away, and no screen has come above its own. */
const isInSight = (path: readonly View[]): boolean =>
  path.length > 0 &&
  path.every(
    ({ name, children }, place) =>
      name !== "RNSScreenStack" || screensInSight(children).includes(path[place + 1]!),
  );

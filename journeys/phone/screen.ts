import { hostObject } from "./host_object.ts";

type Props = Record<string, unknown>;

/** A native view as the app asked for it. Its handle stays the same while the app changes it. */
interface View {
  name: string;
  handle: unknown;
  props: Props;
  children: View[];
}

type Hear = (handle: unknown, event: string, details: object) => void;

const size = { x: 0, y: 0, width: 411, height: 914 };
const insets = { top: 24, bottom: 48, left: 0, right: 0 };

/** Draws nothing, but keeps the views, so that they can be read and pressed. */
export class Screen {
  private views: View[] = [];
  private readonly measured = new Set<unknown>();
  private hear: Hear = () => {};

  /** What can be read, from the bottom layer to the top one. */
  get texts(): string[] {
    return this.all.filter((view) => view.name === "RCTText").map(textOf);
  }

  /** Fails as long as it isn't there. */
  findButton(name: string): View {
    return this.find(name, (view) => view.props.accessible === true);
  }

  press(name: string): void {
    const button = this.findButton(name);
    const touch = { identifier: 0, pageX: 0, pageY: 0, timestamp: Date.now() };
    const change = { changedTouches: [touch], targetTouches: [touch] };
    this.hear(button.handle, "topTouchStart", { ...change, touches: [touch] });
    this.hear(button.handle, "topTouchEnd", { ...change, touches: [] });
  }

  type(name: string, text: string): void {
    const field = this.find(name, (view) => view.name === "AndroidTextInput");
    this.hear(field.handle, "topChange", { text, eventCount: 1 });
  }

  private get all(): View[] {
    const withChildren = (view: View): View[] =>
      view.props.display === "none" ? [] : [view, ...view.children.flatMap(withChildren)];
    return this.views.flatMap(withChildren);
  }

  private find(name: string, isRight: (view: View) => boolean): View {
    const view = this.all.findLast((view) => isRight(view) && nameOf(view) === name);
    if (!view) throw new Error(`Nothing on the screen is called "${name}".`);
    return view;
  }

  /** Tells every new view its size, as a phone does once it has drawn it. */
  private measure = (): void => {
    for (const { name, handle, props } of this.all) {
      if (this.measured.has(handle)) continue;
      this.measured.add(handle);
      if (name === "RNCSafeAreaProvider")
        this.hear(handle, "topInsetsChange", { insets, frame: size });
      if (props.onLayout) this.hear(handle, "topLayout", { layout: size });
    }
  };

  /** React draws by calling these. It never changes a view that it has shown, but makes a new one. */
  readonly renderer = {
    registerEventHandler: (hear: Hear) => {
      this.hear = hear;
    },
    createNode: (_: number, name: string, _root: number, props: Props | null, handle: unknown) =>
      hostObject<View>({ name, handle, props: props ?? {}, children: [] }),
    cloneNode: (view: View) => hostObject({ ...view, children: [...view.children] }),
    cloneNodeWithNewChildren: (view: View) => hostObject({ ...view, children: [] }),
    cloneNodeWithNewProps: (view: View, props: Props) =>
      hostObject({ ...view, props: { ...view.props, ...props } }),
    cloneNodeWithNewChildrenAndProps: (view: View, props: Props) =>
      hostObject({ ...view, props: { ...view.props, ...props }, children: [] }),
    appendChild: (parent: View, child: View) => parent.children.push(child),
    createChildSet: (): View[] => [],
    appendChildToSet: (views: View[], view: View) => views.push(view),
    completeRoot: (_: number, views: View[]) => {
      this.views = views;
      setTimeout(this.measure);
    },
    measure: (_: View, answer: (...numbers: number[]) => void) => answer(0, 0, 411, 60, 0, 0),
    measureInWindow: (_: View, answer: (...numbers: number[]) => void) => answer(0, 0, 411, 60),
    dispatchCommand() {},
    sendAccessibilityEvent() {},
    setIsJSResponder() {},
    setNativeProps() {},
  };
}

const textOf = (view: View): string =>
  view.name === "RCTRawText" ? String(view.props.text) : view.children.map(textOf).join("");

/** Icons are letters of a font that stand in Unicode's private area. */
const nameOf = (view: View) =>
  view.props.accessibilityLabel ?? textOf(view).replace(/[\ue000-\uf8ff]/g, "");

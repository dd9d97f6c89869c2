import Yoga, {
  Align,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  MeasureMode,
  type Node,
  Overflow,
  PositionType,
  Wrap,
} from "yoga-layout";
import { display } from "./display.ts";
import { heightOf, isText, linesOf, mostLines, runsOf, widthOf } from "./letters.ts";
import type { Frame } from "./places.ts";
import type { View } from "./view.ts";

const config = Yoga.Config.create();
config.setErrata(Errata.All);

const choices: Record<string, object> = {
  alignContent: Align,
  alignItems: Align,
  alignSelf: Align,
  display: Display,
  flexDirection: FlexDirection,
  flexWrap: { ...Wrap, Nowrap: Wrap.NoWrap },
  justifyContent: Justify,
  overflow: Overflow,
};
const edges =
  /^(margin|padding|border)(Left|Top|Right|Bottom|Start|End|Horizontal|Vertical|)(?:Width)?$/;
const places = /^(left|top|right|bottom|start|end)$/;
const gaps = /^(row|column|)gap$/i;

/** "space-between" is `SpaceBetween`. */
const inCapitals = (name: string) =>
  name.replace(/(?:^|-)(.)/g, (_, letter: string) => letter.toUpperCase());
const pick = (all: object, name: unknown) =>
  (all as Record<string, unknown>)[inCapitals(String(name))];

type Methods = Record<string, ((...values: unknown[]) => void) | undefined>;

/** The engine has a method for each prop that changes where things are. */
function style(node: Node, props: View["props"]): void {
  const set = (name: string, ...values: unknown[]) =>
    (node as unknown as Methods)[`set${inCapitals(name)}`]?.(...values);
  for (const [name, value] of Object.entries(props)) {
    if (value === null || value === undefined) continue;
    const [, kind, edge] = edges.exec(name) ?? [];
    if (kind) set(kind, pick(Edge, edge || "all"), value);
    else if (places.test(name)) set("position", pick(Edge, name), value);
    else if (gaps.test(name)) set("gap", pick(Gutter, gaps.exec(name)?.[1] || "all"), value);
    else if (name === "position") set("positionType", pick(PositionType, value));
    else if (name === "transform") set("alwaysFormsContainingBlock", true);
    else set(name, choices[name] ? pick(choices[name], value) : value);
  }
}

/** The phone gives these views their size, and fields some room around the text. */
const ownProps: Record<string, View["props"]> = {
  AndroidSwitch: { width: 47, height: 27, borderRadius: 13.5 },
  AndroidTextInput: { paddingHorizontal: 4, paddingVertical: 10.5 },
};

export const propsOf = ({ name, props }: View): View["props"] =>
  props.padding === undefined ? { ...ownProps[name], ...props } : props;

function build(view: View): Node {
  const node = Yoga.Node.create(config);
  style(node, propsOf(view));
  if (!isText(view)) {
    for (const [at, child] of view.children.entries()) node.insertChild(build(child), at);
    return node;
  }
  const runs = runsOf(view);
  const whole = widthOf(linesOf(runs));
  node.setMeasureFunc((width, widthMode, height, heightMode) => {
    const room = widthMode === MeasureMode.Undefined ? Infinity : width;
    const lines = linesOf(runs, room, mostLines(view));
    const needed = lines.reduce((sum, line) => sum + heightOf(line, view.props), 0);
    return {
      width: widthMode === MeasureMode.Exactly ? width : Math.min(whole, room),
      height: heightMode === MeasureMode.Undefined ? needed : Math.min(needed, height),
    };
  });
  return node;
}

/** Finds where views stand in those around them, by their handles, with the engine that phones have for it. */
export function layOut(views: readonly View[]): Map<unknown, Frame> {
  const frames = new Map<unknown, Frame>();
  const keep = ({ handle, children }: View, node: Node) => {
    const { left: x, top: y, width, height } = node.getComputedLayout();
    frames.set(handle, { x, y, width, height });
    if (node.getChildCount() > 0)
      for (const [at, child] of children.entries()) keep(child, node.getChild(at));
  };
  const { width, height, scale } = display;
  config.setPointScaleFactor(scale);
  const root = { name: "", handle: views, props: { width, height }, children: [...views] };
  const node = build(root);
  node.calculateLayout(width, height);
  keep(root, node);
  node.freeRecursive();
  return frames;
}

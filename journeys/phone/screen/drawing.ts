import { colorOf, inHtml } from "./css.ts";
import type { Props, View } from "./view.ts";

/** A colour, or a gradient by its name. */
function paintOf(paint: unknown): unknown {
  const { type, payload, brushRef } = (paint ?? {}) as Props;
  if (type === 1) return `url(#${brushRef})`;
  return paint ? colorOf(payload) : "none";
}

const attributes: Record<string, (value: unknown) => unknown> = {
  fill: paintOf,
  stroke: paintOf,
  matrix: (numbers) => `matrix(${numbers})`,
  gradientUnits: () => "userSpaceOnUse",
};

const names: Record<string, string> = {
  matrix: "transform",
  name: "id",
  fillOpacity: "fill-opacity",
  strokeWidth: "stroke-width",
  strokeDasharray: "stroke-dasharray",
};

const known =
  /^(d|c[xy]|r|[xy][12]|fill|fillOpacity|stroke|strokeWidth|strokeDasharray|matrix|name|gradientUnits)$/;

const write = (props: Props) =>
  Object.entries(props)
    .filter(([name, value]) => known.test(name) && value !== undefined)
    .map(([name, value]) => {
      const text = String(attributes[name]?.(value) ?? value);
      return ` ${names[name] ?? name}="${inHtml(text)}"`;
    })
    .join("");

/** Each colour of a gradient follows its place. */
function stopsOf({ gradient }: Props): string {
  const values = Array.isArray(gradient) ? gradient : [];
  return values
    .map((value, at) =>
      at % 2 ? `<stop offset="${values[at - 1]}" stop-color="${colorOf(value)}"/>` : "",
    )
    .join("");
}

function shape({ name, props, children }: View): string {
  const tag = name.replace(/^RNSVG(.)/, (_, letter: string) => letter.toLowerCase());
  const element = tag === "group" ? "g" : tag;
  const inner = stopsOf(props) + children.map(shape).join("");
  return `<${element}${write(props)}>${inner}</${element}>`;
}

export const isDrawing = ({ name }: View): boolean => name === "RNSVGSvgViewAndroid";

export function drawingIn({ props, children }: View): string {
  const { minX, minY, vbWidth, vbHeight } = props;
  const room = vbWidth ? `viewBox="${minX} ${minY} ${vbWidth} ${vbHeight}"` : "";
  return `<svg width="100%" height="100%" ${room}>${children.map(shape).join("")}</svg>`;
}

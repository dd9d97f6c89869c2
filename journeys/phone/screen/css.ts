import { addressOf } from "./app_files.ts";
import type { Props } from "./view.ts";

export const inHtml = (text: string) =>
  text.replaceAll("&", "&amp;").replaceAll("<", "&lt;").replaceAll('"', "&quot;");

/** The phone has colours as numbers. */
export function colorOf(color: unknown): string {
  if (typeof color !== "number") return "transparent";
  const [alpha = 0, ...rgb] = [24, 16, 8, 0].map((bits) => (color >>> bits) & 255);
  return `rgba(${rgb},${alpha / 255})`;
}

export const length = (value: unknown) =>
  typeof value === "number" ? `${value}px` : String(value ?? 0);
const listOf = (value: unknown) => (Array.isArray(value) ? (value as Props[]) : []);

const sides = ["Top", "Right", "Bottom", "Left"];
const corners = ["TopLeft", "TopRight", "BottomRight", "BottomLeft"];
export const borderOf = (props: Props, side: string) =>
  Number(props[`border${side}Width`] ?? props.borderWidth ?? 0);

/** Where a view is moved to, its place tells. */
const transformOf = (steps: unknown) =>
  listOf(steps)
    .flatMap((step) => Object.entries(step))
    .filter(([name]) => !name.startsWith("translate"))
    .map(([name, value]) => `${name}(${value})`)
    .join(" ");

const shadowOf = (shadows: unknown) =>
  listOf(shadows)
    .map(({ offsetX, offsetY, blurRadius, spreadDistance, color }) =>
      [...[offsetX, offsetY, blurRadius, spreadDistance].map(length), colorOf(color)].join(" "),
    )
    .join();

const filterOf = (filters: unknown) =>
  listOf(filters)
    .flatMap((filter) => Object.entries(filter))
    .map(([name, value]) => `${name}(${length(value)})`)
    .join(" ");

const gradientOf = (images: unknown) =>
  listOf(images)
    .map(({ type, direction, colorStops }) => {
      const { value } = direction as Props;
      const stops = listOf(colorStops).map(({ color }) => colorOf(color));
      return `${type}(${[typeof value === "number" ? `${value}deg` : value, ...stops]})`;
    })
    .join();

function imageOf({ source, contentFit }: Props): string {
  const uri = String(listOf(source)[0]?.uri ?? (source as Props).uri ?? "");
  return `url('${addressOf(uri)}') center / ${contentFit ?? "cover"} no-repeat`;
}

export const inCss = (style: Props) =>
  inHtml(
    Object.entries(style)
      .filter(([, value]) => value !== undefined && value !== "")
      .map(([name, value]) => `${name}:${value}`)
      .join(";"),
  );

/** What a view looks like, wherever it stands. */
export const looksOf = (props: Props): Props => ({
  "border-width": sides.map((side) => length(borderOf(props, side))).join(" "),
  "border-color": sides
    .map((side) => colorOf(props[`border${side}Color`] ?? props.borderColor))
    .join(" "),
  "border-style": props.borderStyle ?? "solid",
  "border-radius": corners
    .map((corner) => length(props[`border${corner}Radius`] ?? props.borderRadius))
    .join(" "),
  "background-color": colorOf(props.backgroundColor ?? props.trackTintColor),
  "background-image": gradientOf(props.experimental_backgroundImage),
  background: props.source && imageOf(props),
  "box-shadow": shadowOf(props.boxShadow),
  filter: filterOf(props.filter),
  opacity: props.opacity,
  overflow: props.overflow && "hidden",
  transform: transformOf(props.transform),
  "z-index": props.zIndex,
});

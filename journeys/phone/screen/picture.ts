import { join } from "node:path";
import type { Browser } from "@playwright/test";
import { addressOfFont, serveAppFiles } from "./app_files.ts";
import { propsOf } from "./boxes.ts";
import { borderOf, colorOf, inCss, inHtml, length, looksOf } from "./css.ts";
import { display } from "./display.ts";
import { drawingIn, isDrawing } from "./drawing.ts";
import { isLayer } from "./layers.ts";
import { heightOf, isText, linesOf, mostLines, type Run, runsOf, sizeOf } from "./letters.ts";
import { type Frame, start } from "./places.ts";
import type { Screen } from "./screen.ts";
import type { Props, View } from "./view.ts";

function write(line: Run[], around: Props): string {
  const height = heightOf(line, around);
  const runs = line.map(({ text, props }) => {
    const { fontWeight = 400, fontFamily, letterSpacing } = props;
    const style = inCss({
      font: `${fontWeight} ${sizeOf(props)}px/${height}px ${fontFamily}`,
      color: colorOf(props.color ?? -16777216),
      "letter-spacing": length(letterSpacing),
      "text-decoration": props.textDecorationLine,
    });
    return `<span style="${style}">${inHtml(text)}</span>`;
  });
  return `<p style="height:${height}px;line-height:${height}px">${runs.join("")}</p>`;
}

/** What a text has around it. */
function paddingOf(props: Props, side: string): number {
  const axis = side === "Left" || side === "Right" ? "Horizontal" : "Vertical";
  const padding = props[`padding${side}`] ?? props[`padding${axis}`] ?? props.padding;
  return Number(padding ?? 0) + borderOf(props, side);
}

/**
 * The lines that the text was measured with. Its place was rounded to whole pixels afterwards, which may leave
 * room for a word that had none. A single line may be as high as two that stand beside it.
 */
function linesIn(view: View, room: number, height: number): Run[][] {
  const breakAt = (width: number) => linesOf(runsOf(view), width, mostLines(view));
  const isAsHigh = (lines: Run[][]) =>
    Math.abs(lines.reduce((sum, line) => sum + heightOf(line, view.props), 0) - height) < 1;
  const lines = breakAt(room + 0.5);
  if (lines.length === 1) return lines;
  return [lines, breakAt(room - 1)].find(isAsHigh) ?? lines;
}

function textIn(view: View, { width, height }: Frame): string {
  const props = propsOf(view);
  const room = width - paddingOf(props, "Left") - paddingOf(props, "Right");
  const lines = linesIn(view, room, height);
  // Android has what is typed in the middle of a field, unless it is told otherwise.
  const isInMiddle = view.name === "AndroidTextInput" && props.textAlignVertical !== "top";
  const style = inCss({
    left: length(paddingOf(props, "Left") - borderOf(props, "Left")),
    top: isInMiddle ? "50%" : length(paddingOf(props, "Top") - borderOf(props, "Top")),
    transform: isInMiddle ? "translateY(-50%)" : undefined,
    width: length(room),
    "text-align": props.textAlign,
  });
  return `<div style="${style}">${lines.map((line) => write(line, props)).join("")}</div>`;
}

const fontFace = (family: string, file: string, weight: number) =>
  `@font-face { font-family: ${family}; font-weight: ${weight}; src: url(${addressOfFont(file)}) }`;

const css = [
  fontFace("Roboto", "Roboto-Regular", 400),
  fontFace("Roboto", "Roboto-Medium", 500),
  fontFace("Roboto", "Roboto-SemiBold", 600),
  fontFace("Roboto", "Roboto-Bold", 700),
  fontFace("Zarnel", "Zarnel", 400),
  // Letters are as wide as they were measured.
  "body { text-rendering: geometricPrecision }",
  // A line stands where its own letters have it, not the page's.
  "body, p { margin: 0 } p { white-space: pre; font-size: 0 }",
  "div { position: absolute; box-sizing: border-box }",
].join("\n");

const signs = `<div style="left:16px;top:4px">12:34</div><div style="right:16px;top:4px">100 %</div>`;

const keyboardStyle = "bottom:0;width:100%;background:#cfd8dc";

const thumbOf = ({ on, thumbTintColor }: Props) => {
  const style = inCss({
    ...{ top: "3px", [on ? "right" : "left"]: "3px", width: "21px", height: "21px" },
    ...{ "border-radius": "50%", background: colorOf(thumbTintColor) },
  });
  return `<div style="${style}"></div>`;
};

/** What a phone draws without further views. */
function ownLookOf(view: View, place: Frame): string | undefined {
  if (isText(view)) return textIn(view, place);
  if (isDrawing(view)) return drawingIn(view);
  return view.name === "AndroidSwitch" ? thumbOf(view.props) : undefined;
}

/** Writes what is on the screen as a page that a browser draws as the phone does. */
function pageOf({ layout: { views, places }, statusBar, keyboard }: Screen): string {
  const draw = (view: View, around?: View): string => {
    const props = propsOf(view);
    const place = places.get(view.handle);
    if (!place || props.display === "none") return "";
    const outer = places.get(around?.handle) ?? start;
    const style = inCss({
      left: length(place.x - outer.x - borderOf(around?.props ?? {}, "Left")),
      top: length(place.y - outer.y - borderOf(around?.props ?? {}, "Top")),
      width: length(place.width),
      height: length(place.height),
      ...looksOf(props),
      ...(isLayer(view) && { isolation: "isolate" }),
      ...(isText(view) && { overflow: "hidden" }),
    });
    const inner = ownLookOf(view, place) ?? view.children.map((each) => draw(each, view)).join("");
    return `<div style="${style}">${inner}</div>`;
  };
  const shade = statusBar === "light-content" ? "white" : "black";
  const bar = `<div style="font:500 13px Roboto;color:${shade};width:100%">${signs}</div>`;
  const all = views.map((view) => draw(view)).join("");
  const keys = keyboard.isUp ? `<div style="top:${keyboard.top}px;${keyboardStyle}"></div>` : "";
  return `<!doctype html><meta charset="utf-8"><style>${css}</style>${all}${keys}${bar}`;
}

export const albumFolder = join(import.meta.dirname, "../../../album");
export const fileNameOf = (page: string) => page.replaceAll("/", " ");

/** Leaves a picture of the screen in a file. */
export async function draw(screen: Screen, path: string, browser: Browser): Promise<void> {
  const { width, height } = display;
  const viewport = { width: Math.ceil(width), height: Math.ceil(height) };
  const page = await browser.newPage({ viewport });
  await serveAppFiles(page);
  await page.setContent(pageOf(screen));
  await page.evaluate(() => document.fonts.ready);
  await page.screenshot({ path });
  await page.close();
}

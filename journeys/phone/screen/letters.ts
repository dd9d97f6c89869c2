import { readFileSync } from "node:fs";
import { join } from "node:path";
import { create, type Font } from "fontkit";
import { display } from "./display.ts";
import type { Props, View } from "./view.ts";

/** Letters that look alike, with the props of the text that they stand in. */
export interface Run {
  text: string;
  props: Props;
}

const fonts = new Map<string, Font>();
const widths = new Map<string, number>();
const weights: Record<string, string> = { 500: "Medium", 600: "SemiBold", 700: "Bold" };

function fontOf({ fontFamily, fontWeight }: Props): Font {
  const weight = weights[String(fontWeight)] ?? "Regular";
  const name = fontFamily === "Zarnel" ? "Zarnel" : `Roboto-${weight}`;
  const path = join(import.meta.dirname, `../../../assets/fonts/${name}.ttf`);
  const font = fonts.get(name) ?? (create(readFileSync(path)) as Font);
  fonts.set(name, font);
  return font;
}

const upToPixel = (points: number) => Math.ceil(points * display.scale - 0.001) / display.scale;

/** Large texts grow by no more than those of 12 points. */
const enlarged = (size: number, { allowFontScaling }: Props) =>
  allowFontScaling === false ? size : size + (display.fontScale - 1) * Math.min(size, 12);

export const sizeOf = (props: Props) => upToPixel(enlarged(Number(props.fontSize ?? 14), props));

function lengthOf(runs: Run[]): number {
  let sum = 0;
  for (const { text, props } of runs) {
    const font = fontOf(props);
    const key = `${font.postscriptName} ${text}`;
    const emojis = text.match(/\p{Extended_Pictographic}/gu)?.length ?? 0;
    const width =
      widths.get(key) ?? font.layout(text).advanceWidth / font.unitsPerEm + 0.8 * emojis;
    widths.set(key, width);
    sum += width * sizeOf(props) + Number(props.letterSpacing ?? 0) * text.length;
  }
  return sum;
}

/** An empty line is as high as the text around it. */
export function heightOf(line: Run[], around: Props): number {
  const heights = (line.length ? line : [{ props: around }]).map(({ props }) => {
    const { ascent, descent, unitsPerEm } = fontOf(props);
    const { lineHeight } = props;
    return typeof lineHeight === "number"
      ? enlarged(lineHeight, props)
      : (sizeOf(props) * (ascent - descent)) / unitsPerEm;
  });
  return upToPixel(Math.max(...heights));
}

export const widthOf = (lines: Run[][]) => upToPixel(Math.max(...lines.map(lengthOf)));

export const isText = ({ name }: View) => name === "RCTText" || name === "AndroidTextInput";

export const mostLines = ({ name, props }: View) =>
  name === "AndroidTextInput" && !props.multiline ? 1 : Number(props.numberOfLines || Infinity);

/** Android passes over soft hyphens unless the text asks for them. */
const written = (text: string, { android_hyphenationFrequency: frequency = "none" }: Props) =>
  frequency === "none" ? text.replaceAll("\u00ad", "") : text;

/** A text and the texts inside it, one after the other. A field has its text, or else its hint. */
export function runsOf({ name, props, children }: View, outer: Props = {}): Run[] {
  if (name === "RCTRawText") return [{ text: written(String(props.text), outer), props: outer }];
  if (name === "AndroidTextInput") {
    const hint = { ...props, color: props.placeholderTextColor ?? props.color };
    return props.text
      ? [{ text: String(props.text), props }]
      : [{ text: String(props.placeholder ?? " "), props: hint }];
  }
  return children.flatMap((child) => runsOf(child, { ...outer, ...props }));
}

/** Takes a part out of a text. */
function cut(runs: Run[], from: number, to: number): Run[] {
  let start = 0;
  return runs.flatMap(({ text, props }) => {
    const part = text.slice(Math.max(0, from - start), Math.max(0, to - start));
    start += text.length;
    return part ? [{ text: part, props }] : [];
  });
}

/** A line may end after a space, a hyphen or a slash, but not within a number. */
const words = /\n| +|[^ \n]+?(?:[-–/]+(?![\d/–-])|(?=[ \n]|$))/g;

/** A word that is too long for a line is divided at its soft hyphens, or else between any letters. */
const partsOf = (word: string) => word.split(word.includes("\u00ad") ? /(?<=\u00ad)/ : "");

/**
 * Breaks a text where the room ends, and a word only if it has no room in a whole line. What is too long
 * for `most` lines ends in dots.
 */
export function linesOf(runs: Run[], room = Infinity, most = Infinity): Run[][] {
  const text = runs.map((run) => run.text).join("");
  const starts = [0];
  let left = room;
  const place = (start: number, end: number) => {
    const width = lengthOf(cut(runs, start, end));
    const isTooLong = width > left + 0.01 && text.slice(start, end).trim() !== "";
    if (isTooLong && left < room) starts.push(start);
    left = (isTooLong ? room : left) - width;
  };
  for (const { 0: word, index } of text.matchAll(words)) {
    const end = index + word.length;
    if (word === "\n") {
      starts.push(end);
      left = room;
    } else if (lengthOf(cut(runs, index, end)) <= room + 0.01) place(index, end);
    else {
      let at = index;
      for (const { length } of partsOf(word)) {
        place(at, at + length);
        at += length;
      }
    }
  }
  const lineAt = (start: number, at: number) => {
    const end = at === most - 1 ? text.length : (starts[at + 1] ?? text.length);
    const length = end < text.length ? text.slice(start, end).trimEnd().length : end - start;
    const line = cut(runs, start, start + length);
    const last = line.at(-1);
    if (last) last.text = last.text.replace(/\u00ad$/, "-");
    return lengthOf(line) > room + 0.01 && at === most - 1 ? shorten(line, room) : line;
  };
  return starts.slice(0, most).map(lineAt);
}

function shorten(line: Run[], room: number): Run[] {
  const { length } = line.map(({ text }) => text).join("");
  for (let end = length - 1; end > 0; end--) {
    const rest = cut(line, 0, end);
    const last = rest.pop();
    if (last) rest.push({ ...last, text: `${last.text.trimEnd()}…` });
    if (lengthOf(rest) <= room) return rest;
  }
  return [];
}

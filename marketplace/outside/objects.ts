import { openSync, readFileSync, readSync } from "node:fs";
import { createRequire } from "node:module";

const file = createRequire(import.meta.url).resolve("@iconify-json/fluent-emoji/icons.json");

/** Where each drawing begins and ends in the file, which is too large to be read as JSON. */
const places = findPlaces();
const handle = openSync(file, "r");

function findPlaces() {
  const text = readFileSync(file);
  const places = new Map<string, { from: number; to: number }>();
  const beginning = '\n\t\t"';
  for (let from = text.indexOf(beginning); from >= 0; ) {
    const next = text.indexOf(beginning, from + 1);
    const nameAt = from + beginning.length;
    const name = text.toString("utf8", nameAt, text.indexOf('"', nameAt));
    places.set(name, { from, to: next < 0 ? text.length : next });
    from = next;
  }
  return places;
}

export const hasObject = (name: string) => places.has(name);

/** The object as SVG, 32 units wide and high. */
export function drawingOf(name: string): string {
  const { from, to } = places.get(name) ?? { from: 0, to: 0 };
  const bytes = Buffer.alloc(to - from);
  readSync(handle, bytes, 0, bytes.length, from);
  const [, body = '""'] = bytes.toString("utf8").match(/"body": (".*")/) ?? [];
  return JSON.parse(body);
}

import { openSync, readFileSync, readSync } from "node:fs";
import { createRequire } from "node:module";

const file = createRequire(import.meta.url).resolve("@iconify-json/fluent-emoji/icons.json");

let places: ReturnType<typeof findPlaces> | undefined;
const handle = openSync(file, "r");

/**
 * Where each drawing begins and ends in the file, which is too large to be read as JSON. Looking through it takes a
 * second, for which only those wait who want a picture.
 */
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

/** The file lacks these. */
const own: Record<string, string> = {
  "washing-machine": `<rect x="5" y="2" width="22" height="28" rx="2" fill="#f4f6f9"/><path d="M5 8h22V4a2 2 0 0 0-2-2H7a2 2 0 0 0-2 2z" fill="#cfd8e3"/><rect x="8" y="4" width="7" height="2" rx="1" fill="#8fa3b8"/><circle cx="23" cy="5" r="1.4" fill="#3f86e0"/><circle cx="16" cy="19" r="8" fill="#b9c6d6"/><circle cx="16" cy="19" r="6" fill="#3a6ea8"/><path d="M10.3 20.500c2-1.8 3.8 1.4 5.7 0s3.7-1.8 5.7 0a6 6 0 0 1-11.4 0z" fill="#8fc4f5"/>`,
  fridge: `<rect x="8" y="1" width="16" height="29" rx="2" fill="#fff"/><path d="M8 11h16" stroke="#a9b8c9"/><path d="M11 5v4M11 14v7" stroke="#7e90a5" stroke-width="1.5" stroke-linecap="round"/><path d="M22 1a2 2 0 0 1 2 2v25a2 2 0 0 1-2 2z" fill="#b9c7d6"/>`,
  desk: `<path d="M4 12v17M28 12v17" stroke="#7b4a2d" stroke-width="2"/><rect x="18" y="12" width="10" height="13" fill="#a8683f"/><path d="M18 16.300h10M18 20.600h10" stroke="#7b4a2d"/><path d="M22 14.200h2M22 18.500h2M22 22.800h2" stroke="#f0d9b5"/><rect x="2" y="9" width="28" height="3.5" rx="1" fill="#c58553"/>`,
  pushchair: `<path d="M24 15 29 6h2M8 15l4 8h9l4-8" fill="none" stroke="#56657a" stroke-width="1.6" stroke-linecap="round"/><path d="M5 15h20a9 9 0 0 1-9 7h-3a8 8 0 0 1-8-7z" fill="#2f7fd6"/><path d="M5 14A10 10 0 0 1 15 4v10z" fill="#55a5f2"/><circle cx="10" cy="26" r="3.4" fill="#2e3b4d"/><circle cx="23" cy="26" r="3.4" fill="#2e3b4d"/><circle cx="10" cy="26" r="1.3" fill="#cfd8e3"/><circle cx="23" cy="26" r="1.3" fill="#cfd8e3"/>`,
};

const placeOf = (name: string) => {
  places ??= findPlaces();
  return places.get(name);
};

export const hasObject = (name: string) => name in own || Boolean(placeOf(name));

/** The object as SVG, 32 units wide and high. */
export function drawingOf(name: string): string {
  if (own[name]) return own[name];
  const { from, to } = placeOf(name) ?? { from: 0, to: 0 };
  const bytes = Buffer.alloc(to - from);
  readSync(handle, bytes, 0, bytes.length, from);
  const [, body = '""'] = bytes.toString("utf8").match(/"body": (".*")/) ?? [];
  return JSON.parse(body);
}

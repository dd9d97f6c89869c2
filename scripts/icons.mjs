// Builds the icon font and the names of its glyphs from icons.json: `node scripts/icons.mjs`.
//
// An icon comes from the open set @tabler/icons ("from") or is drawn here ("paths", on its 24 x 24 grid).
// "box" is how much of the grid the glyph shows, for small signs that would look lost in it.
import { readFileSync, writeFileSync } from "node:fs";
import { createRequire } from "node:module";
import { fileURLToPath } from "node:url";
import svg2ttf from "svg2ttf";
import SvgPath from "svgpath";
import { strokeOutline } from "./stroke_outline.mjs";

const require = createRequire(import.meta.url);
const root = new URL("..", import.meta.url);
const table = JSON.parse(readFileSync(new URL("scripts/icons.json", root), "utf8"));
const sets = {
  outline: require("@tabler/icons/tabler-nodes-outline.json"),
  filled: require("@tabler/icons/tabler-nodes-filled.json"),
};

const em = 960;
const lineWidth = 0.085;

function glyph({ name, from, paths, box = 22, stroke = 1 }) {
  const [set, id] = from?.startsWith("filled/") ? ["filled", from.slice(7)] : ["outline", from];
  const drawn = paths ?? sets[set][id]?.map(([, { d }]) => d);
  if (!drawn) throw new Error(`${name}: there is no icon "${from}"`);
  const width = lineWidth * stroke * box;
  const shape = drawn.map((d) => (set === "filled" ? d : strokeOutline(d, width))).join("");
  const scale = em / box;
  const edge = 12 - box / 2;
  return new SvgPath(shape)
    .translate(-edge, -edge)
    .scale(scale, -scale)
    .translate(0, em)
    .round(0)
    .toString();
}

const glyphs = table.map(
  (icon) => `<glyph glyph-name="${icon.name}" unicode="&#${icon.code};" d="${glyph(icon)}"/>`,
);
const font = `<svg xmlns="http://www.w3.org/2000/svg"><defs><font id="Zarnel" horiz-adv-x="${em}">
<font-face font-family="Zarnel" font-weight="400" units-per-em="${em}" ascent="${em}" descent="0"/>
<missing-glyph horiz-adv-x="${em}" d="${glyph(table.find((icon) => icon.name === "unknown"))}"/>
${glyphs.join("\n")}
</font></defs></svg>`;

/** What this script makes: each file with its content. */
export const made = {
  "assets/fonts/Zarnel.ttf": Buffer.from(
    svg2ttf(font, {
      ts: 0,
      version: "1.0",
      description: "Icons of Zarnel, made from Tabler Icons (MIT)",
    }).buffer,
  ),
  "src/packages/zarnel_ui/icons.ts":
    Buffer.from(`// Made by scripts/icons.mjs from scripts/icons.json; change it there.

/** The code points of the icon font. */
export const icons = {
${table.map(({ name, code }) => `  ${name}: ${code},`).join("\n")}
} as const;
`),
};

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  for (const [file, content] of Object.entries(made)) writeFileSync(new URL(file, root), content);
  console.log(`${table.length} icons`);
}

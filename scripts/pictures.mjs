// Draws the pictures that are kept as pixels from their sources in assets/drawings, then lists every picture
// for the app's code. Run `node scripts/pictures.mjs` after a picture was added or changed.
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { Resvg } from "@resvg/resvg-js";
import Jimp from "jimp-compact";

process.chdir(fileURLToPath(new URL("..", import.meta.url)));

const files = (folder) =>
  readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name))
    .sort();

const sizes = new Map();

// "maps.png.svg" becomes "maps.png".
for (const source of files("assets/drawings")) {
  const target = source.replace("assets/drawings", "assets/images").replace(/\.svg$/, "");
  const picture = new Resvg(readFileSync(source, "utf8")).render();
  sizes.set(target, picture);
  mkdirSync(dirname(target), { recursive: true });
  const png = picture.asPng();
  const isJpeg = target.endsWith(".jpg");
  const pixels = isJpeg
    ? await (await Jimp.read(png)).quality(85).getBufferAsync(Jimp.MIME_JPEG)
    : png;
  writeFileSync(target, pixels);
}

function ratio(file) {
  const { width, height } = sizes.get(file) ?? new Resvg(readFileSync(file, "utf8"));
  return Number((width / height).toFixed(4));
}

const rows = files("assets/images").map(
  (file) => `  "${file}": {
    source: require("../../../${file}"),
    ratio: ${ratio(file)},
  },`,
);
writeFileSync(
  "src/packages/zarnel_ui/pictures.ts",
  `// Made by scripts/pictures.mjs from the files in assets/images.

/** Every picture of the app by its path, with its width divided by its height. */
export const pictures = {
${rows.join("\n")}
} as const;
`,
);
console.log(`${rows.length} pictures`);

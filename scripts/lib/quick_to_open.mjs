import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { promisify } from "node:util";
import zlib from "node:zlib";

const gzip = promisify(zlib.gzip);
const brotli = promisify(zlib.brotliCompress);

/** The built app's fonts come together with its scripts, and all its texts lie there compressed. */
export async function makeQuickToOpen(folder) {
  const files = readdirSync(folder, { recursive: true }).map((file) => file.replaceAll("\\", "/"));
  const page = join(folder, "index.html");
  const fonts = files.filter((file) => file.endsWith(".ttf"));
  const links = fonts.map((font) => `<link rel="preload" as="font" crossorigin href="/${font}" />`);
  writeFileSync(page, readFileSync(page, "utf8").replace("</head>", `${links.join("")}</head>`));

  const texts = files.filter((file) => /\.(js|html|css|json|svg|ttf)$/.test(file));
  await Promise.all(
    texts.map(async (file) => {
      const path = join(folder, file);
      const content = await readFile(path);
      await writeFile(`${path}.br`, await brotli(content));
      await writeFile(`${path}.gz`, await gzip(content));
    }),
  );
}

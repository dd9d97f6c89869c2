import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { promisify } from "node:util";
import zlib from "node:zlib";

const gzip = promisify(zlib.gzip);
const brotli = promisify(zlib.brotliCompress);

/** Prepares the built app so that its first page comes fast. */
export async function makeQuickToOpen(folder) {
  const files = readdirSync(folder, { recursive: true }).map((file) => file.replaceAll("\\", "/"));
  const page = join(folder, "index.html");
  writeFileSync(page, withFonts(withoutSharedScript(readFileSync(page, "utf8")), files));
  for (const script of files.filter((file) => /\/main-\w+\.js$/.test(file))) {
    compileAtOnce(join(folder, script));
  }
  await compress(folder, files);
}

/** What several later pages use isn't needed for the first one. The page only names it: see src/platform/shared_script. */
const withoutSharedScript = (html) =>
  html.replace(
    /(<\/head>.*)<script src="([^"]*\/__common-[^"]*)" defer><\/script>/s,
    '<meta name="shared-script" content="$2" />$1',
  );

/** The fonts come together with the scripts. */
const withFonts = (html, files) => {
  const fonts = files.filter((file) => file.endsWith(".ttf"));
  const links = fonts.map((font) => `<link rel="preload" as="font" crossorigin href="/${font}" />`);
  return html.replace("</head>", `${links.join("")}</head>`);
};

/** Most of the main script runs at the start. The browser compiles it in one go, while the page still loads. */
function compileAtOnce(script) {
  writeFileSync(script, `//# allFunctionsCalledOnLoad\n${readFileSync(script, "utf8")}`);
}

/** All texts lie there compressed. */
async function compress(folder, files) {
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

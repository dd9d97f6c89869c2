import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { promisify } from "node:util";
import zlib from "node:zlib";
import { cutAppScripts } from "./app_scripts.mjs";
import { root } from "./command.mjs";
import { startApp } from "./start_app.mjs";

const gzip = promisify(zlib.gzip);
const brotli = promisify(zlib.brotliCompress);

/** Prepares the built app so that its first page comes fast, and the next ones too. */
export async function makeQuickToOpen(app) {
  const { runtime, ...scripts } = cutAppScripts(app);
  const files = readdirSync(app, { recursive: true }).map((file) => file.replaceAll("\\", "/"));
  const fonts = files.filter((file) => file.endsWith(".ttf"));
  const links = [
    ...scripts.main.map((part) => `<link rel="preload" as="script" href="${part}" />`),
    ...fonts.map((font) => `<link rel="preload" as="font" crossorigin href="/${font}" />`),
  ];
  const whatToLoad = JSON.stringify({ ...scripts, lost: lostTexts() });
  const start = `<script>${runtime}(${startApp})(${whatToLoad})</script>`;
  const page = readFileSync(join(app, "index.html"), "utf8")
    .replace(/<script src=.*<\/script>/s, () => start)
    .replace("</head>", `${links.join("")}</head>`);
  writeFileSync(join(app, "index.html"), page);
  await compress(app, files);
}

/** What the page says by itself when the app's script is lost, and what its button says. */
function lostTexts() {
  const textsOf = (language) => {
    const file = `${root}assets/translations/${language}.json`;
    const { something_went_wrong, retry } = JSON.parse(readFileSync(file, "utf8"));
    return [something_went_wrong, retry];
  };
  return { en: textsOf("en"), el: textsOf("el"), bg: textsOf("bg") };
}

/** All texts lie there compressed. */
async function compress(app, files) {
  const texts = files.filter((file) => /\.(js|html|css|json|svg|ttf)$/.test(file));
  await Promise.all(
    texts.map(async (file) => {
      const path = join(app, file);
      const content = await readFile(path);
      await writeFile(`${path}.br`, await brotli(content));
      await writeFile(`${path}.gz`, await gzip(content));
    }),
  );
}

import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { promisify } from "node:util";
import zlib from "node:zlib";
import { cutAppScripts } from "./app_scripts.mjs";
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
  const start = `<script>${runtime}(${startApp})(${JSON.stringify(scripts)})</script>`;
  const page = readFileSync(join(app, "index.html"), "utf8")
    .replace(/<script src=.*<\/script>/s, () => start)
    .replace("</head>", `${links.join("")}</head>`);
  writeFileSync(join(app, "index.html"), page);
  await compress(app, files);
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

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
  const find = (name) => files.find((file) => new RegExp(`/${name}-[0-9a-f]{32}\\.js$`).test(file));
  const main = join(folder, find("main"));
  writeFileSync(main, compiledAtOnce(readFileSync(main, "utf8")));

  const address = (name) => find(name) && `/${find(name)}`;
  const scripts = {
    main: address("main"),
    shared: address("__common"),
    texts: { el: address("el"), bg: address("bg") },
  };
  const fonts = files.filter((file) => file.endsWith(".ttf"));
  const links = [
    `<link rel="preload" as="script" href="${scripts.main}" />`,
    ...fonts.map((font) => `<link rel="preload" as="font" crossorigin href="/${font}" />`),
  ];
  const runtime = readFileSync(join(folder, find("__expo-metro-runtime")), "utf8");
  const start = `${runtime}\n(${loadScripts})(${JSON.stringify(scripts)})`;
  const page = join(folder, "index.html");
  const html = readFileSync(page, "utf8")
    .replace(/<script src=.*<\/script>/s, () => `<script>${start}</script>`)
    .replace("</head>", `${links.join("")}</head>`);
  writeFileSync(page, html);

  await compress(folder, files);
}

/** Most of the app's own script runs at the start, so the browser needn't wait until a function is used. */
const compiledAtOnce = (script) => `//# allFunctionsCalledOnLoad\n${script}`;

/**
 * Runs in the page. Home needs the app's own script and the texts of its language; what other pages share
 * comes along only where one of them is opened.
 */
function loadScripts({ main, shared, texts }) {
  let language = navigator.language.slice(0, 2);
  try {
    const stored = localStorage.getItem("hydrated_box/AppEnvironmentCubit");
    language = JSON.parse(stored).environment.lang;
  } catch {
    // The first visit. A wrong guess costs time alone.
  }
  const isHome = location.pathname === "/";
  if (isHome) globalThis.sharedScript = shared;
  for (const address of [texts[language], !isHome && shared, main]) {
    if (!address) continue;
    const script = document.createElement("script");
    script.src = address;
    script.async = false;
    document.body.append(script);
  }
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

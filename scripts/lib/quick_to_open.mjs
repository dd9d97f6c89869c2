import { readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { promisify } from "node:util";
import zlib from "node:zlib";

const gzip = promisify(zlib.gzip);
const brotli = promisify(zlib.brotliCompress);

/** Prepares the built app so that its first page comes fast. */
export async function makeQuickToOpen(folder) {
  const files = readdirSync(folder, { recursive: true }).map((file) => file.replaceAll("\\", "/"));
  const read = (file) => readFileSync(join(folder, file), "utf8");
  const write = (file, text) => writeFileSync(join(folder, file), text);

  const scripts = files.filter((file) => file.endsWith(".js"));
  const find = (name) => scripts.find((file) => file.includes(`/${name}-`));
  const [runtime, main, shared] = ["__expo-metro-runtime", "main", "__common"].map(find);
  const parts = inParts(startedAlone(read(main))).map((part, index) => {
    const name = main.replace("/main-", `/main${index}-`);
    write(name, compiledAtOnce(part));
    return name;
  });
  rmSync(join(folder, main));

  const others = scripts.filter((file) => file !== main);
  const inShared = modulesOf(read(shared)).defined;
  const isAlone = (script) => !modulesOf(read(script)).used.some((id) => inShared.includes(id));
  const addresses = {
    main: parts.map((part) => `/${part}`),
    texts: { el: `/${find("el")}`, bg: `/${find("bg")}` },
    shared: { address: `/${shared}`, notFor: others.filter(isAlone).map((file) => `/${file}`) },
  };
  const start = `<script>${read(runtime)}(${loadScripts})(${JSON.stringify(addresses)})</script>`;

  const fonts = files.filter((file) => file.endsWith(".ttf"));
  const links = [
    ...parts.map((part) => `<link rel="preload" as="script" href="/${part}" />`),
    ...fonts.map((font) => `<link rel="preload" as="font" crossorigin href="/${font}" />`),
  ];
  const page = read("index.html")
    .replace(/<script src=.*<\/script>/s, () => start)
    .replace("</head>", `${links.join("")}</head>`);
  write("index.html", page);

  await compress(folder, [...files.filter((file) => file !== main), ...parts]);
}

/** Most of the app's own script runs at the start, so the browser shall compile it while it comes. */
const compiledAtOnce = (script) => `//# allFunctionsCalledOnLoad\n${script}`;

/**
 * At the start an error is thrown and caught. Where the whole script were among its callers, the browser
 * would read all of it once more to tell the line.
 */
const startedAlone = (script) =>
  script.replace(/(?:__r\(\d+\);\s*)+$/, (start) => `queueMicrotask(() => { ${start.trim()} });\n`);

/** The browser compiles several scripts side by side. They are cut between modules, and run in order. */
function inParts(script, count = 3) {
  const modules = script.split(/^(?=__d\()/m);
  const [ahead, id] = withAllItNeeds(modules, "askAhead");
  const parts = [`${ahead.join("")}__r(${id});\n`, ""];
  for (const module of modules.filter((each) => !ahead.includes(each))) {
    if (parts.at(-1).length > script.length / count) parts.push("");
    parts[parts.length - 1] += module;
  }
  return parts;
}

/** The module that exports this name, with all that it uses, and its number. */
function withAllItNeeds(modules, name) {
  const known = new Map(
    modules.flatMap((text) => {
      const { defined, used } = modulesOf(text);
      return defined.map((id) => [id, { text, used }]);
    }),
  );
  const [start] = [...known].find(([, { text }]) => text.includes(name));
  const needed = new Set([start]);
  for (const id of needed) for (const other of known.get(id)?.used ?? []) needed.add(other);
  return [[...needed].flatMap((id) => known.get(id)?.text ?? []), start];
}

/** The numbers of a script's modules, and of those that they use. They stand at the end of each module. */
function modulesOf(script) {
  const ends = [...script.matchAll(/,(\d+),(\[[\d,]*\]|\{"0":.*\})\);$/gm)];
  return {
    defined: ends.map(([, id]) => id),
    used: ends.flatMap(([, , ids]) => ids.match(/\d+(?=[,\]}])/g) ?? []),
  };
}

/**
 * Runs in the page. Home needs the app's own script and the texts of its language; what other pages share
 * comes along only where one of them is opened.
 */
function loadScripts({ main, texts, shared }) {
  let language = navigator.language.slice(0, 2);
  try {
    const stored = localStorage.getItem("hydrated_box/AppEnvironmentCubit");
    language = JSON.parse(stored).environment.lang;
  } catch {
    // The first visit. A wrong guess costs time alone.
  }
  const isHome = location.pathname === "/";
  if (isHome) globalThis.sharedScript = shared;
  for (const address of [texts[language], !isHome && shared.address, ...main]) {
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

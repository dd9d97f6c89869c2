import { createHash } from "node:crypto";
import { readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { readScript, textOf, withAllItUses } from "./built_modules.mjs";
import { cutSharedCode } from "./shared_code.mjs";

const folder = "_expo/static/js/web";

/**
 * Cuts the app's own script and the one that all further pages share, so that neither home nor the pages
 * opened next wait for more than they need. Answers what start_app.mjs has to know, and the bundler's runtime.
 */
export function cutAppScripts(app) {
  const names = readdirSync(join(app, folder));
  const find = (start) => names.find((name) => name.startsWith(`${start}-`));
  const read = (name) => readFileSync(join(app, folder, name), "utf8");
  /** Another content has another name, so that browsers may keep it. */
  const write = (start, text) => {
    const name = `${start}-${createHash("md5").update(text).digest("hex")}.js`;
    writeFileSync(join(app, folder, name), text);
    return `/${folder}/${name}`;
  };

  const replaced = ["__expo-metro-runtime", "main", "__common"].map(find);
  const [runtime, mainScript, sharedScript] = replaced.map(read);
  const { modules: main, starts } = readScript(mainScript);
  const { modules: shared } = readScript(sharedScript);
  const onDemand = names
    .filter((name) => !replaced.includes(name))
    .filter((name) => read(name).startsWith("__d(")); // A worker begins with a runtime of its own, and shares nothing.
  const others = onDemand.flatMap((name) => readScript(read(name)).modules);
  for (const name of replaced) rmSync(join(app, folder, name));

  return {
    runtime,
    starts,
    main: inParts(main).map((part, index) => write(`main${index}`, compiledAtOnce(part))),
    shared: cutSharedCode({ main, shared, others }).map(({ modules, pages }, index) => [
      write(`shared${index}`, textOf(modules)),
      [...pages],
    ]),
    onDemand: onDemand.map((name) => `/${folder}/${name}`),
    texts: { el: `/${folder}/${find("el")}`, bg: `/${folder}/${find("bg")}` },
  };
}

/** The first part asks for home's listings. The browser compiles the other three side by side. */
function inParts(modules) {
  const ahead = modules.find(({ text }) => text.includes("askAhead"));
  const early = withAllItUses(ahead.id, new Map(modules.map((module) => [module.id, module])));
  const late = modules.filter((module) => !early.includes(module));
  const size = textOf(late).length / 3;
  const parts = [""];
  for (const { text } of late) {
    if (parts.at(-1).length > size) parts.push("");
    parts[parts.length - 1] += text;
  }
  return [`${textOf(early)}__r(${ahead.id});\n`, ...parts];
}

/** Most of the app's own script runs at the start, so the browser shall compile it while it comes. */
const compiledAtOnce = (script) => `//# allFunctionsCalledOnLoad\n${script}`;

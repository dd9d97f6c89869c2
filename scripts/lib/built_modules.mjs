import { runInNewContext } from "node:vm";

/**
 * Reads a script that the bundler built: a row of modules, and at its end the numbers of those that it
 * starts with. A module tells what it uses, and what of it is loaded on demand.
 */
export function readScript(script) {
  const modules = [];
  const starts = [];
  runInNewContext(script, {
    __d: (code, id, dependencies) => {
      const { paths = {}, ...all } = dependencies;
      const onDemand = Object.keys(paths).map(Number);
      const uses = Object.values(all).filter((each) => !onDemand.includes(each));
      const text = `__d(${code},${id},${JSON.stringify(dependencies)});\n`;
      modules.push({ id, text, uses, onDemand });
    },
    __r: (id) => starts.push(id),
  });
  return { modules, starts };
}

export const textOf = (modules) => modules.map(({ text }) => text).join("");

/** The module of this number and all that it uses, as far as they are among `modules`: a map by number. */
export function withAllItUses(id, modules) {
  const needed = new Set([id]);
  for (const each of needed) for (const used of modules.get(each)?.uses ?? []) needed.add(used);
  return [...needed].map((each) => modules.get(each)).filter(Boolean);
}

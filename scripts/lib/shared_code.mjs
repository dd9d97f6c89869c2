import { withAllItUses } from "./built_modules.mjs";

/** One request more takes a page as long as so many characters of code that it has no use for. */
const request = 20_000;

/**
 * Cuts the code that several pages share, so that none of them waits for what only others need. Answers
 * scripts: their `modules`, and the numbers of the `pages` that they are for.
 */
export function cutSharedCode({ main, shared, others }) {
  const modules = new Map([...shared, ...others].map((module) => [module.id, module]));
  const isElsewhere = (id) => modules.has(id);
  const pages = new Set([
    ...[...main, ...shared, ...others].flatMap(({ onDemand }) => onDemand),
    // A page that others are built on lies in the shared code as a whole.
    ...main.flatMap(({ uses }) => uses.filter(isElsewhere)),
  ]);

  const users = new Map(shared.map((module) => [module, []]));
  for (const page of pages) {
    for (const module of withAllItUses(page, modules)) users.get(module)?.push(page);
  }
  const scripts = [];
  for (const piece of piecesOf(users)) {
    const gains = scripts.map((script) => gainOfOne(script, piece));
    const most = Math.max(0, ...gains);
    if (most > 0) add(scripts[gains.indexOf(most)], piece);
    else scripts.push(piece);
  }
  return scripts;
}

/** Modules that the very same pages use, the largest pieces first. */
function piecesOf(users) {
  const pieces = new Map();
  for (const [module, pages] of users) {
    const key = pages.join();
    if (!pieces.has(key)) pieces.set(key, { pages: new Set(pages), modules: [], size: 0 });
    add(pieces.get(key), { pages: [], modules: [module], size: module.text.length });
  }
  return [...pieces.values()].sort((a, b) => b.size - a.size);
}

/** What it brings to lay two scripts together: requests saved, less the code that some pages get in vain. */
function gainOfOne(a, b) {
  const both = [...a.pages].filter((page) => b.pages.has(page)).length;
  return both * request - (a.pages.size - both) * b.size - (b.pages.size - both) * a.size;
}

function add(script, { pages, modules, size }) {
  for (const page of pages) script.pages.add(page);
  script.modules.push(...modules);
  script.size += size;
}

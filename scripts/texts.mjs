// Keeps the texts of the app: one flat file per language, sorted by key.
// Placeholders are {0}, {1}, … for arguments by position and {name} for named ones. "{}" is numbered when written.
// A text that depends on a count has two keys, KEY_one and KEY_other, and may show the count with {count}.
import {
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from "node:fs";
import { fileURLToPath } from "node:url";

const usage = `Usage: node scripts/texts.mjs COMMAND
  get KEY                                                      show a text in all languages
  set KEY ENGLISH GREEK BULGARIAN                              add or change a text
  set-plural KEY EN_ONE EN_OTHER EL_ONE EL_OTHER BG_ONE BG_OTHER
  rename KEY NEW_KEY
  remove KEY...
  import FILE       many texts: a JSON list of {key, en, el, bg}, or lines of key, en, el, bg with tabs between.
                    In JSON a plural text is a pair: {"key": "ads", "en": ["{count} ad", "{count} ads"], …}
  check             compare the languages with each other and with the keys that the source uses`;

const languages = ["en", "el", "bg"];
const root = fileURLToPath(new URL("..", import.meta.url));
const folder = `${root}assets/translations`;
const lock = `${folder}/.lock`;

const read = () =>
  languages.map((language) => JSON.parse(readFileSync(`${folder}/${language}.json`, "utf8")));

function write(tables) {
  languages.forEach((language, i) => {
    const sorted = Object.fromEntries(
      Object.entries(tables[i]).sort(([a], [b]) => (a < b ? -1 : 1)),
    );
    const file = `${folder}/${language}.json`;
    writeFileSync(`${file}.new`, `${JSON.stringify(sorted, null, 2)}\n`);
    renameSync(`${file}.new`, file);
  });
}

/** Several people may change texts at the same time: each waits for its turn. */
function change(edit) {
  for (let tries = 0; ; tries++) {
    try {
      mkdirSync(lock);
      break;
    } catch (error) {
      if (error.code !== "EEXIST") throw error;
      const age = Date.now() - (statSync(lock, { throwIfNoEntry: false })?.mtimeMs ?? Date.now());
      if (age > 10_000) rmSync(lock, { recursive: true, force: true });
      else if (tries > 400)
        fail(`The texts stay locked. Remove ${lock} if nobody is changing them.`);
      else Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 50);
    }
  }
  try {
    const tables = read();
    edit(tables);
    write(tables);
  } finally {
    rmSync(lock, { recursive: true, force: true });
  }
}

function fail(message) {
  console.error(message);
  process.exit(1);
}

function numbered(text) {
  let next = 0;
  return text.replaceAll("{}", () => `{${next++}}`);
}

function put(tables, key, texts) {
  if (!key || texts.length !== languages.length || texts.some((text) => !text?.length)) {
    throw new Error(`"${key}" needs a text in ${languages.join(", ")}`);
  }
  texts.forEach((text, i) => {
    if (typeof text === "string") tables[i][key] = numbered(text);
    else [tables[i][`${key}_one`], tables[i][`${key}_other`]] = text.map(numbered);
  });
}

function parse(file) {
  const content = readFileSync(file, "utf8");
  if (content.trimStart().startsWith("[")) return JSON.parse(content);
  const lines = content.split(/\r?\n/).filter((line) => line.trim());
  return lines.map((line) => {
    const [key, en, el, bg] = line.split("\t");
    return { key, en, el, bg };
  });
}

/** The keys under which a text is kept: its own, or one for each form of a plural. */
const forms = (table, key) =>
  (key in table ? [""] : ["_one", "_other"]).filter((form) => key + form in table);

const placeholders = (text) => [...new Set(text.match(/\{\w+\}/g))].sort().join(" ");

function check() {
  const tables = read();
  const [english, ...others] = tables;
  const problems = [];
  for (const [key, text] of Object.entries(english)) {
    if (/\{\d+\} (minutes|hours|days|weeks)\b/.test(text))
      problems.push(`"${key}" would say "1 days": its value has to bring the unit along`);
  }
  others.forEach((table, i) => {
    const language = languages[i + 1];
    for (const key in english) {
      if (!(key in table)) problems.push(`${language}: "${key}" is missing`);
      // The form for one may spell the number out.
      else if (
        !(key.endsWith("_one") && key.replace(/one$/, "other") in english) &&
        placeholders(english[key]) !== placeholders(table[key])
      )
        problems.push(`${language}: "${key}" has other placeholders than the English text`);
    }
    for (const key in table)
      if (!(key in english)) problems.push(`${language}: "${key}" is unknown in English`);
  });
  for (const file of readdirSync(`${root}src`, { recursive: true })) {
    if (!/\.tsx?$/.test(file)) continue;
    const source = readFileSync(`${root}src/${file}`, "utf8");
    for (const [, call, key] of source.matchAll(/\b(t|tHtml|lookup\w*)\(\s*"([^"]+)"/g)) {
      if (!(key in english) && !(`${key}_other` in english))
        problems.push(`src/${file}: ${call}("${key}") has no text`);
    }
  }
  if (problems.length) fail(problems.join("\n"));
  console.log(
    `${Object.keys(english).length} texts in ${languages.length} languages are complete.`,
  );
}

const [command, ...args] = process.argv.slice(2);
const [key] = args;
const commands = {
  get: () =>
    read().forEach((table, i) => {
      for (const form of forms(table, key))
        console.log(`${languages[i]}\t${key}${form}\t${table[key + form]}`);
    }),
  set: () => change((tables) => put(tables, key, args.slice(1))),
  "set-plural": () =>
    change((tables) =>
      put(
        tables,
        key,
        args.length === 7 ? [args.slice(1, 3), args.slice(3, 5), args.slice(5)] : [],
      ),
    ),
  rename: () =>
    change((tables) => {
      for (const table of tables) {
        for (const form of forms(table, key)) {
          table[args[1] + form] = table[key + form];
          delete table[key + form];
        }
      }
    }),
  remove: () =>
    change((tables) => {
      for (const table of tables)
        for (const key of args) for (const form of forms(table, key)) delete table[key + form];
    }),
  import: () =>
    change((tables) => {
      for (const { key: name, en, el, bg } of parse(key)) put(tables, name, [en, el, bg]);
    }),
  check,
};

if (!(command in commands) || (command !== "check" && !key) || (command === "rename" && !args[1]))
  fail(usage);
try {
  commands[command]();
} catch (error) {
  fail(error.message);
}

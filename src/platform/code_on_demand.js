/**
 * What the bundler makes of `import("…")`: see metro.config.cjs. The built page has its own way to load
 * code, since what several pages use lies in scripts that they share (scripts/lib/start_app.mjs).
 */
const load = require("expo/internal/async-require-module");
const { lose } = require("./connection_lost");

async function loadOnDemand(module, addresses, name) {
  await globalThis.loadCode?.(module, addresses?.[module]).catch(lose);
  return load(module, addresses, name);
}

module.exports = Object.assign(loadOnDemand, load);

/**
 * What the bundler makes of `import("…")`: see metro.config.js. In the built page, what several pages use
 * lies in a script of its own. It comes before the first code that needs it, not with the app.
 */
const load = require("expo/internal/async-require-module");

async function loadAfterShared(module, addresses, name) {
  const { sharedScript, __loadBundleAsync } = globalThis;
  if (sharedScript && !sharedScript.notFor.includes(addresses?.[module])) {
    await __loadBundleAsync(sharedScript.address);
  }
  return load(module, addresses, name);
}

module.exports = Object.assign(loadAfterShared, load);

/**
 * What the bundler makes of `import("…")`: see metro.config.js. In the built page, what several pages use
 * lies in a script of its own. It comes before the first code that is loaded on demand, not with the app.
 */
const load = require("expo/internal/async-require-module");

async function loadAfterShared(...request) {
  const { sharedScript, __loadBundleAsync } = globalThis;
  if (sharedScript && !isThere(request[0])) await __loadBundleAsync(sharedScript);
  return load(...request);
}

function isThere(module) {
  try {
    require.importAll(module);
    return true;
  } catch {
    return false;
  }
}

module.exports = Object.assign(loadAfterShared, load);

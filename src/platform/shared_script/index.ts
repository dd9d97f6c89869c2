import "expo"; // It brings the loader.

type Load = (address: string) => Promise<void>;

const bundler = globalThis as unknown as { __loadBundleAsync: Load };

/**
 * What several pages use lies in a script of its own, which the built page names. It comes before the first
 * script that is loaded on demand, not with the app itself. Those of the given names do without it.
 */
export function loadSharedScriptOnDemand({ notFor }: { notFor: readonly string[] }): void {
  const shared = document.querySelector<HTMLMetaElement>("meta[name=shared-script]")?.content;
  if (!shared) return;
  const load = bundler.__loadBundleAsync;
  let isThere = false;
  bundler.__loadBundleAsync = async (address) => {
    if (!isThere && !notFor.some((name) => address.includes(`/${name}-`))) {
      fetchAhead(address);
      await load(shared);
      isThere = true;
    }
    await load(address);
  };
}

/** The script comes side by side with the shared one, but runs after it. */
function fetchAhead(address: string): void {
  const link = document.createElement("link");
  link.rel = "preload";
  link.as = "script";
  link.href = address;
  document.head.append(link);
}

/** Loads the page anew from its address, newest version and missing parts included. What is shown stays while that can't be had. */
export async function reload(): Promise<void> {
  const { href } = window.location;
  const headers = { accept: "text/html" }; // The app's addresses are pages, not files.
  const signal = AbortSignal.timeout(10_000);
  const isThere = await fetch(href, { cache: "no-store", headers, signal }).then(
    ({ ok }) => ok,
    () => false,
  );
  if (isThere) window.location.reload();
}

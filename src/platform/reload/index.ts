/** Loads the page anew from its address, newest version and missing parts included. */
export function reload(): void {
  window.location.reload();
}

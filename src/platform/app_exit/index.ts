/** A browser closes only pages that it opened by itself. */
export function exitApp(): void {
  window.close();
}

/** Nothing is loaded page by page here, so there is nothing to load anew. */
export function reload(): void {}

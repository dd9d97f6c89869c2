/** A finger can take hold of a sheet everywhere, since the browser scrolls first what scrolls. */
export const dragArea: { top: number; height: number } | undefined = undefined;

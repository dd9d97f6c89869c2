/** Where a finger can take hold of a sheet: everywhere, as the browser scrolls first what scrolls. */
export const dragArea: { top: number; height: number } | undefined = undefined;

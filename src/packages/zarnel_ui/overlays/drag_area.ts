export const dragArea: { top: number; height: number } | undefined = undefined;

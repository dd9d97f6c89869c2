/** The phone enlarges all texts by itself. */
export const textScale = 1;

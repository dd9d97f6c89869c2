/** The height of the bar's framed controls, within their frames. */
export const controlHeight = 33;

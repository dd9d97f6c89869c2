/** Home keeps this room free until the slides are there. */
export const slidesHeight = 160;

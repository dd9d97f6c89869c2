/** The area is as high as a title. On the phone a drag further down would win against what scrolls there. */
export const dragArea = { top: 0, height: 60 };

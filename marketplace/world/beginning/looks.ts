/** Sellers write this in English about things that can't be in a condition. */
const denied: Record<string, RegExp> = {
  new: /as new|use|worn|good condition|scratch|clean|fault|newer|kept|service|\b(old|needs|vintage|antique|retro|owner|seventies|(19|20)\d\d)\b/i,
  as_new: /scratch|\b(old|needs|vintage|antique|retro|seventies)\b/i,
  good: /as new|\bneeds\b/i,
  worn: /as new|hardly|once|twice|weekend|good condition|fault|no marks/i,
};

/** The condition that was thought of, or the next best that agrees with what the seller writes. */
export const conditionBy = (words: string, thoughtOf: string) =>
  [thoughtOf, "good", "as_new", "worn"].find((each) => !denied[each]?.test(words)) ?? thoughtOf;

/** The pictures of things that are sold by their colour. */
const pictures: Record<string, string> = {
  black: "top-hat sunglasses",
  blue: "couch-and-lamp bed seat dress jeans necktie luggage watch",
  brown: "chair desk coat womans-hat hiking-boot handbag",
  green: "sari t-shirt",
  grey: "running-shoe ring",
  pink: "womans-clothes",
  red: "high-heeled-shoe womans-boot backpack",
};

export const colourOf = (picture: string) =>
  Object.keys(pictures).find((colour) => pictures[colour]?.split(" ").includes(picture));

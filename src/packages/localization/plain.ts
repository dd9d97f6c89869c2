/**
 * Texts are compared in this form when somebody searches. Greek capitals have neither accents nor a final
 * sigma, so a match of either case can't depend on them.
 */
export const plain = (text: string): string =>
  text.toLowerCase().normalize("NFD").replace(/\p{M}/gu, "").replaceAll("ς", "σ");

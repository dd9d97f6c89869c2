/** How long the account numbers of a country are. */
// biome-ignore format: a list
const lengths: Record<string, number> = {
  AT: 20, BE: 16, BG: 22, CY: 28, DE: 22, ES: 24, FR: 27, GB: 22, GR: 27, IE: 22, IT: 27, LT: 20, NL: 18, PL: 28, RO: 24,
};

export function isIban(text: string): boolean {
  if (!/^[A-Z]{2}\d\d[A-Z0-9]+$/.test(text) || lengths[text.slice(0, 2)] !== text.length) {
    return false;
  }
  const digits = (text.slice(4) + text.slice(0, 4)).replace(/[A-Z]/g, (letter) =>
    String(letter.charCodeAt(0) - 55),
  );
  return BigInt(digits) % 97n === 1n;
}

/**
 * A colour of the server: "#1FB4DA" or "1FB4DA", or eight digits that begin with the opacity.
 * Anything else gives the default.
 */
export function colorFromHex(text: string, otherwise: string): string {
  const digits = /^#?(?:([0-9a-f]{2})?([0-9a-f]{6}))$/i.exec(text);
  return digits ? `#${digits[2]}${digits[1] ?? ""}` : otherwise;
}

/** "1234.5" as "1.234,50". */
export function transformDoubleToFormattedString(amount: number): string {
  const cents = Math.round(Math.abs(amount) * 100);
  const whole = String(Math.floor(cents / 100)).replace(/\B(?=(\d{3})+$)/g, ".");
  const sign = amount < 0 && cents > 0 ? "-" : "";
  return `${sign}${whole},${String(cents % 100).padStart(2, "0")}`;
}

/** "1.234,50" as 1234.5; undefined when the text is no number. */
export function transformFormattedDoubleToDouble(text: string): number | undefined {
  const plain = text.replaceAll(".", "").replaceAll(",", ".").trim();
  return /^[+-]?(\d+\.?\d*|\.\d+)$/.test(plain) ? Number(plain) : undefined;
}

const steps = 40;

/** The parts of a full turn whose pace follows a curve, for `moves`. */
export function fullTurn(curve: (part: number) => number): Record<string, string> {
  const parts = Array.from({ length: steps + 1 }, (_, step) => step / steps);
  return Object.fromEntries(
    parts.map((part) => [`${part * 100}%`, `rotate(${curve(part) * 360}deg)`]),
  );
}

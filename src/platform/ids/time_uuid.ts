/** 100-nanosecond steps between the Gregorian calendar's first day and 1970. */
const gregorianOffset = 122192928000000000n;

let lastTime = 0n;

/** The UUID of version 1 has the time, never the same twice, and eight random bytes for the node. */
export function timeUuid(now: number, node: Uint8Array): string {
  let time = BigInt(now) * 10000n + gregorianOffset;
  if (time <= lastTime) time = lastTime + 1n;
  lastTime = time;

  const hex = time.toString(16).padStart(15, "0");
  const bytes = Uint8Array.from(node);
  bytes[0] = (bytes[0]! & 0x3f) | 0x80;
  // A random node is marked by the bit that no network card has.
  bytes[2] = bytes[2]! | 0x01;
  const tail = Array.from(bytes, (byte) => byte.toString(16).padStart(2, "0")).join("");
  return `${hex.slice(7)}-${hex.slice(3, 7)}-1${hex.slice(0, 3)}-${tail.slice(0, 4)}-${tail.slice(4)}`;
}

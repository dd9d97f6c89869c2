import type { Position } from "@/platform/position";

/** The earth as WGS 84 has it: radius at the equator in metres, and flattening. */
const equator = 6_378_137;
const flattening = 1 / 298.257223563;
const pole = equator * (1 - flattening);

const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** The way over the ground by Vincenty's inverse formula, in whole kilometres. */
export function kilometresBetween(from: Position, to: Position): number {
  const u1 = Math.atan((1 - flattening) * Math.tan(radians(from.latitude)));
  const u2 = Math.atan((1 - flattening) * Math.tan(radians(to.latitude)));
  const [sinU1, cosU1, sinU2, cosU2] = [Math.sin(u1), Math.cos(u1), Math.sin(u2), Math.cos(u2)];
  const longitudes = radians(to.longitude - from.longitude);

  let lambda = longitudes;
  let sigma = 0;
  let [sinSigma, cosSigma, cosSqAlpha, cos2SigmaM] = [0, 1, 0, 0];
  // Points on opposite sides of the earth never settle: after this many rounds the last value serves.
  for (let round = 0; round < 100; round++) {
    const [sinLambda, cosLambda] = [Math.sin(lambda), Math.cos(lambda)];
    sinSigma = Math.hypot(cosU2 * sinLambda, cosU1 * sinU2 - sinU1 * cosU2 * cosLambda);
    if (sinSigma === 0) return 0;
    cosSigma = sinU1 * sinU2 + cosU1 * cosU2 * cosLambda;
    sigma = Math.atan2(sinSigma, cosSigma);
    const sinAlpha = (cosU1 * cosU2 * sinLambda) / sinSigma;
    cosSqAlpha = 1 - sinAlpha ** 2;
    cos2SigmaM = cosSqAlpha === 0 ? 0 : cosSigma - (2 * sinU1 * sinU2) / cosSqAlpha;
    const c = (flattening / 16) * cosSqAlpha * (4 + flattening * (4 - 3 * cosSqAlpha));
    const last = lambda;
    lambda =
      longitudes +
      (1 - c) *
        flattening *
        sinAlpha *
        (sigma + c * sinSigma * (cos2SigmaM + c * cosSigma * (2 * cos2SigmaM ** 2 - 1)));
    if (Math.abs(lambda - last) < 1e-12) break;
  }

  const uSq = (cosSqAlpha * (equator ** 2 - pole ** 2)) / pole ** 2;
  const a = 1 + (uSq / 16384) * (4096 + uSq * (-768 + uSq * (320 - 175 * uSq)));
  const b = (uSq / 1024) * (256 + uSq * (-128 + uSq * (74 - 47 * uSq)));
  const deltaSigma =
    b *
    sinSigma *
    (cos2SigmaM +
      (b / 4) *
        (cosSigma * (2 * cos2SigmaM ** 2 - 1) -
          (b / 6) * cos2SigmaM * (4 * sinSigma ** 2 - 3) * (4 * cos2SigmaM ** 2 - 3)));
  return Math.round((pole * a * (sigma - deltaSigma)) / 1000);
}

import { renderAsync } from "@resvg/resvg-js";
import { drawingOf } from "./objects.ts";

interface Scene {
  background: [string, string];
  surface: string;
  /** The object stands there and is so large, in hundredths of the picture. */
  x: number;
  y: number;
  size: number;
  turn: number;
}

/** Each photo of an object is taken in another scene. */
const scenes: Scene[] = [
  { background: ["#f4ede4", "#e6d9c8"], surface: "#d9c7b0", x: 50, y: 50, size: 62, turn: 0 },
  { background: ["#e3eef3", "#c9dde6"], surface: "#b3ccd8", x: 47, y: 52, size: 70, turn: -7 },
  { background: ["#eef1e6", "#d8e0c8"], surface: "#c2cda9", x: 53, y: 48, size: 58, turn: 5 },
  { background: ["#f5e8e6", "#e9cfca"], surface: "#dbb8b1", x: 50, y: 51, size: 66, turn: 0 },
  { background: ["#ecebf3", "#d3d1e3"], surface: "#bfbcd6", x: 46, y: 49, size: 60, turn: 9 },
  { background: ["#f2f2ef", "#dcdcd6"], surface: "#c8c8bf", x: 52, y: 50, size: 74, turn: -4 },
  { background: ["#f8efd9", "#ecdcb4"], surface: "#dcc793", x: 50, y: 49, size: 64, turn: 3 },
  { background: ["#e2f0ec", "#c5ded6"], surface: "#acccc1", x: 54, y: 51, size: 60, turn: -10 },
];

export function drawPhoto(object: string, sceneNumber: number, width: number) {
  const scene = scenes[sceneNumber % scenes.length] as Scene;
  const [left, top] = [scene.x - scene.size / 2, scene.y - scene.size / 2];
  const floor = scene.y + scene.size * 0.44;
  return draw(
    `<defs>
      <linearGradient id="wall" x2="0" y2="1"><stop stop-color="${scene.background[0]}"/><stop offset="1" stop-color="${scene.background[1]}"/></linearGradient>
      <radialGradient id="shade"><stop stop-opacity=".28"/><stop offset="1" stop-opacity="0"/></radialGradient>
    </defs>
    <rect width="100" height="100" fill="url(#wall)"/>
    <path d="M0 ${floor - 9}h100V100H0z" fill="${scene.surface}"/>
    <ellipse cx="${scene.x}" cy="${floor}" rx="${scene.size * 0.44}" ry="5" fill="url(#shade)"/>
    <g transform="rotate(${scene.turn} ${scene.x} ${scene.y}) translate(${left} ${top}) scale(${scene.size / 32})">${drawingOf(object)}</g>`,
    width,
  );
}

export function drawFace(object: string, width: number) {
  return draw(
    `<rect width="100" height="100" fill="#d2f0f8"/><g transform="translate(12 18) scale(2.4)">${drawingOf(object)}</g>`,
    width,
  );
}

/** People without a picture get this. */
export function drawSilhouette(width: number) {
  return draw(
    `<rect width="100" height="100" fill="#e9ecee"/><g fill="#a9b8c0"><circle cx="50" cy="40" r="17"/><path d="M16 100c0-22 15-34 34-34s34 12 34 34z"/></g>`,
    width,
  );
}

/** Listings without a photo get this. */
export function drawNoPhoto(width: number) {
  return draw(
    `<rect width="100" height="100" fill="#f1f4f6"/><g fill="none" stroke="#a9b8c0" stroke-width="3" stroke-linejoin="round"><path d="M28 38h10l5-7h14l5 7h10v30H28z"/><circle cx="50" cy="52" r="9"/></g>`,
    width,
  );
}

/** Draws the object alone. */
export const drawObject = (object: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32">${drawingOf(object)}</svg>`;

/**
 * Some filters end the whole process of @resvg/resvg-js 2.6, and the drawings hardly need theirs. Try without
 * this when the package is updated.
 */
const withoutFilters = (svg: string) => svg.replace(/ filter="[^"]*"/g, "");

async function draw(content: string, width: number) {
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">${withoutFilters(content)}</svg>`;
  const image = await renderAsync(picture, {
    fitTo: { mode: "width", value: width },
    font: { loadSystemFonts: false },
  });
  return image.asPng();
}

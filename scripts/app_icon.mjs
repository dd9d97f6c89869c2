// Draws the icons of the phone and the browser from assets/app/icon.svg.
import { readFileSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { Resvg } from "@resvg/resvg-js";

const folder = fileURLToPath(new URL("../assets/app/", import.meta.url));
const drawing = readFileSync(`${folder}icon.svg`, "utf8");
const mark = drawing.replace(/<rect.*\/>/, "");
const zoomed = drawing.replace("0 0 108 108", "18 18 72 72");
const white = mark.replace("#ffa319", "#fff").replace("0 0 108 108", "27 27 54 54");

const pictures = [
  ["icon.png", zoomed, 1024],
  ["foreground.png", mark, 1024],
  ["notification.png", white, 96],
];
for (const [name, svg, width] of pictures) {
  writeFileSync(
    folder + name,
    new Resvg(svg, { fitTo: { mode: "width", value: width } }).render().asPng(),
  );
}

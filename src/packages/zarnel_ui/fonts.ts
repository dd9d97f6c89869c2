import { Asset } from "expo-asset";

/** All weights of Roboto in one file: scripts/browser_font.py makes it of those that the phone has. */
const faces = [
  {
    family: "Roboto",
    weight: "400 700",
    file: require("../../../assets/fonts/browser/Roboto.ttf"),
  },
  { family: "Zarnel", weight: "400", file: require("../../../assets/fonts/Zarnel.ttf") },
];

/** Makes the app's fonts known to the browser. A font that can't be fetched is replaced by the browser's own. */
export async function loadFonts(): Promise<void> {
  await Promise.allSettled(
    faces.map(async ({ family, weight, file }) => {
      const face = new FontFace(family, `url(${Asset.fromModule(file).uri})`, { weight });
      document.fonts.add(await face.load());
    }),
  );
}

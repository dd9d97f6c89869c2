import { Asset } from "expo-asset";

const faces = [
  { family: "Roboto", weight: "400", file: require("../../../assets/fonts/Roboto-Regular.ttf") },
  { family: "Roboto", weight: "500", file: require("../../../assets/fonts/Roboto-Medium.ttf") },
  { family: "Roboto", weight: "600", file: require("../../../assets/fonts/Roboto-SemiBold.ttf") },
  { family: "Roboto", weight: "700", file: require("../../../assets/fonts/Roboto-Bold.ttf") },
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

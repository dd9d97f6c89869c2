import { pathOf } from "../files/object_path";
import { orderJpeg } from "../image_compressor/order_jpeg";
import { isOldSafari } from "../old_safari";
import { PlatformException } from "../platform_exception";
import type { PhotoUse } from "./photo_use";

/** The photo is 2400 x 2400 at most. Gives nothing when the user cancels. */
export async function takePhoto(_use?: PhotoUse): Promise<string | undefined> {
  const [photo] = await chooseFiles({ accept: "image/*", capture: "environment" });
  return photo && savedAs(photo, 2400, 1);
}

/** The picture is written anew when a quality (0 to 100) is given. */
export async function pickImage(quality = 100): Promise<string | undefined> {
  const [image] = await chooseFiles({ accept: "image/*" });
  if (!image) return undefined;
  return quality < 100
    ? savedAs(image, Number.MAX_SAFE_INTEGER, quality / 100)
    : pathOf(image, image.name);
}

/** Gives pictures and videos of the gallery. A browser lets the user choose more. */
export async function pickMedia(_most: number): Promise<string[]> {
  const files = await chooseFiles({ accept: "image/*,video/*", multiple: true });
  return files.map((file) => pathOf(file, file.name));
}

/** A browser never ends the page to make room. */
export async function recoverPickedImages(): Promise<string[]> {
  return [];
}

async function savedAs(image: File, side: number, quality: number): Promise<string> {
  const order = { picture: image, side, fit: "contain", quality } as const;
  const jpeg = await orderJpeg(order).catch((error) => {
    throw new PlatformException("unreadable_image", error.message);
  });
  return pathOf(jpeg, `${image.name.replace(/\.[^.]*$/, "")}.jpg`);
}

type FileChoice = Pick<HTMLInputElement, "accept"> & { capture?: string; multiple?: boolean };

function chooseFiles(choice: FileChoice): Promise<File[]> {
  const input = document.createElement("input");
  input.type = "file";
  input.hidden = true;
  Object.assign(input, choice);
  // Safari clears away a field that no document holds, and what was chosen with it.
  document.body.append(input);
  return new Promise<File[]>((resolve) => {
    input.onchange = () => resolve([...(input.files ?? [])]);
    input.oncancel = () => resolve([]);
    input.click();
    // Whoever touches the page again is back from choosing.
    if (isOldSafari) addEventListener("pointerdown", () => resolve([]), { once: true });
  }).finally(() => input.remove());
}

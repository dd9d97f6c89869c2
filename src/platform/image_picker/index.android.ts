import { Directory, File, Paths } from "expo-file-system";
import {
  getPendingResultAsync,
  type ImagePickerAsset,
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
} from "expo-image-picker";
import { deleteFile } from "../files";
import { fittingSize, type Size } from "../image_compressor/target_size";
import { writeJpeg } from "../image_compressor/write_jpeg";
import { personal } from "../personal";
import { PlatformException } from "../platform_exception";
import type { PhotoUse } from "./photo_use";

const askedAt = "draft_photo_asked_at";

/** The photo is 2400 x 2400 at most. Gives nothing when the user cancels. */
export function takePhoto({ isForDraft = false }: PhotoUse = {}): Promise<string | undefined> {
  return attempt("camera_access_denied", async () => {
    if (isForDraft) await personal.write(askedAt, String(Date.now()));
    try {
      const { assets } = await launchCameraAsync({ mediaTypes: "images", quality: 1 });
      return assets?.[0] && (await reduced(assets[0], 2400));
    } finally {
      personal.delete(askedAt);
    }
  });
}

/**
 * The picture is written anew when a quality (0 to 100) is given. The picker would do so too, but doesn't tell a
 * picture that can't be read from its other failures.
 */
export async function pickImage(quality = 100): Promise<string | undefined> {
  const [image] = await pick({ mediaTypes: "images", quality: 1 });
  if (!image || quality === 100) return image;
  try {
    return await writeJpeg(image, { sizeFor: (original) => original, quality: quality / 100 });
  } catch (error) {
    throw new PlatformException("unreadable_image", String(error));
  } finally {
    await deleteFile(image); // The file is a copy.
  }
}

/** Gives pictures and videos of the gallery in the order in which they were chosen. The phone tells how many may be. */
export function pickMedia(most: number): Promise<string[]> {
  return pick({
    mediaTypes: ["images", "videos"],
    allowsMultipleSelection: true,
    selectionLimit: most,
    orderedSelection: true,
    quality: 1,
  });
}

/** Gives what the user took or chose for a draft while the system had ended the app to make room. */
export async function recoverPickedImages(): Promise<string[]> {
  const photos = leftPhotos();
  if (photos.length > 0) return photos;
  const result = await getPendingResultAsync();
  const assets = result && "assets" in result ? (result.assets ?? []) : [];
  for (const { type, uri } of assets) if (type === "video") await deleteFile(uri); // The file is a copy.
  return assets.filter(({ type }) => type === "image").map(pathOf);
}

/**
 * expo-image-picker 57 forgets what it has asked for when the app is ended, but the file that the camera wrote
 * stays. When it is updated, see whether it gives such a photo by itself.
 */
function leftPhotos(): string[] {
  const since = Number(personal.read(askedAt) ?? Number.POSITIVE_INFINITY);
  personal.delete(askedAt);
  const folder = new Directory(Paths.cache, "ImagePicker");
  const files = folder.exists ? folder.list() : [];
  return files
    .filter((file) => file instanceof File && file.size > 0 && (file.modificationTime ?? 0) > since)
    .map(({ uri }) => uri);
}

function pick(options: ImagePickerOptions): Promise<string[]> {
  return attempt("photo_access_denied", async () => {
    const { assets } = await launchImageLibraryAsync(options);
    return (assets ?? []).map(pathOf);
  });
}

/**
 * expo-image-picker 57 calls kinds that it doesn't know ".jpeg", too, and pictures of that name can be sent as
 * they are. Those of this one are turned into a JPEG first, whatever they are. When it is updated, look at the
 * name of a HEIC picture.
 */
function pathOf({ uri, mimeType = "" }: ImagePickerAsset): string {
  if (!uri.endsWith(".jpeg") || !/^image\/(?!jpe?g$)/.test(mimeType)) return uri;
  const copy = new File(uri);
  copy.rename(copy.name.replace(/jpeg$/, "heic"));
  return copy.uri;
}

/** Tells the app of every failure. A permission that the user refused gets this name. */
async function attempt<T>(refusal: string, choose: () => Promise<T>): Promise<T> {
  try {
    return await choose();
  } catch (error) {
    const { code, message } = error as PlatformException;
    const isRefused = code === "ERR_USER_REJECTED_PERMISSIONS";
    throw new PlatformException(isRefused ? refusal : code, message);
  }
}

async function reduced(photo: ImagePickerAsset, side: number): Promise<string> {
  const sizeFor = (original: Size) => fittingSize(original, side);
  if (sizeFor(photo).width === photo.width) return photo.uri;
  try {
    return await writeJpeg(photo.uri, { sizeFor, quality: 1 });
  } finally {
    await deleteFile(photo.uri); // Nobody knows of the photo any more, and it may show an identity document.
  }
}

import { t } from "@/app/common/t";
import { Asset } from "@/core/data/media/asset";
import { reportError } from "@/packages/bloc/observer";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { pickImage, pickMedia, takePhoto } from "@/platform/image_picker";
import type { PhotoUse } from "@/platform/image_picker/photo_use";
import { openAppSettings } from "@/platform/other_apps";
import { PlatformException } from "@/platform/platform_exception";

interface GalleryChoice {
  maxImages?: number;
  /** From 0 to 100. It counts for a single picture only. */
  imageQuality?: number;
}

/**
 * Lets the user take or choose pictures, and says what went wrong unless the page is gone by then.
 * Without a picture the answer is empty.
 */
export class ImageSelection {
  constructor(private readonly isPageOpen: () => boolean = () => true) {}

  async selectImageFromCamera(use?: PhotoUse): Promise<Asset | undefined> {
    const photo = await this.attempt(
      () => takePhoto(use),
      "camera_access_denied",
      "camera_permission",
    );
    return photo === undefined ? undefined : new Asset({ path: photo });
  }

  async selectGalleryImage({
    maxImages = 1,
    imageQuality,
  }: GalleryChoice = {}): Promise<readonly Asset[]> {
    const chosen = await this.attempt(
      async () => (maxImages === 1 ? [await pickImage(imageQuality)] : pickMedia(maxImages)),
      "photo_access_denied",
      "storage_permissions_permanent",
    );
    const files = (chosen ?? []).filter((path) => path !== undefined);
    const images = maxImages === 1 ? files : files.filter(isImage);
    if (images.length < files.length) ZarnelSnackbar.alert(t("cant_upload_video"));
    const taken = images.slice(0, maxImages);
    // The phone has copied all that was chosen, and a film may be larger than the app.
    const rest = files.filter((path) => !taken.includes(path));
    for (const path of rest) void new Asset({ path }).delete();
    return taken.map((path) => new Asset({ path }));
  }

  private async attempt<T>(
    choose: () => Promise<T>,
    refusal: string,
    explanation: "camera_permission" | "storage_permissions_permanent",
  ): Promise<T | undefined> {
    try {
      return await choose();
    } catch (error) {
      if (!(error instanceof PlatformException)) throw error;
      if (!this.isPageOpen()) return undefined;
      if (error.code === refusal) {
        ZarnelSnackbar.error(t(explanation), { onDismissClick: openAppSettings });
      } else {
        const isUnreadable = error.code === "unreadable_image";
        ZarnelSnackbar.error(t(isUnreadable ? "photo_unreadable" : "something_went_wrong"));
        reportError(error);
      }
      return undefined;
    }
  }
}

/** The gallery tells nothing but the file's name. */
const isImage = (path: string) =>
  /\.(jpe?g|jfif|png|gif|webp|hei[cf]|avif|bmp|tiff?|svg)$/i.test(path);

import { readFileSync } from "node:fs";
import { join } from "node:path";

/** All photos show the app's icon, which the drill chooses in a browser, too. */
const photo = readFileSync(join(import.meta.dirname, "../../assets/app/icon.png"));

/** Camera, gallery and what reduces their photos. All that comes of them stays until the app gives it up. */
export class Photos {
  /** The phone has no room for a whole photo. */
  lacksMemory = false;
  /** The addresses of copies that lie on the phone. */
  readonly files = new Set<string>();
  /** The pictures in memory, and the tasks that hold one. */
  readonly held = new Set<object>();

  /** What the camera took while the system had ended the app. */
  private left: object[] = [];

  private copy(name: string): string {
    const uri = `file:///cache/${name}`;
    this.files.add(uri);
    return uri;
  }

  private hold<Type extends object>(object: Type) {
    const held = { ...object, release: () => this.held.delete(held) };
    this.held.add(held);
    return held;
  }

  private manipulate = () => {
    const size = { width: 4000, height: 3000 };
    return this.hold({
      resize: (wanted: object) => void Object.assign(size, wanted),
      renderAsync: async () => {
        if (this.lacksMemory) throw new Error("Could not load the image");
        return this.hold({ ...size, saveAsync: async () => ({ uri: this.copy("reduced.jpg") }) });
      },
    });
  };

  private take = async () => {
    const photo = { type: "image", uri: this.copy("taken.jpeg"), mimeType: "image/jpeg" };
    return { assets: [{ ...photo, width: 4000, height: 3000 }] };
  };

  /** Somebody takes a photo that the app has asked for, and comes back to a new start of it. */
  takeForNextStart = async () => {
    this.left = (await this.take()).assets;
  };

  private giveLeft = async () => {
    const assets = this.left.splice(0);
    return assets.length > 0 ? { canceled: false, assets } : null;
  };

  /** Whoever may choose several takes a film too. */
  private choose = async ({ allowsMultipleSelection = false }) => {
    const photo = { uri: this.copy("photo.png"), mimeType: "image/png" };
    if (!allowsMultipleSelection) return { assets: [photo] };
    return { assets: [photo, { uri: this.copy("film.mp4"), mimeType: "video/mp4" }] };
  };

  readonly modules = {
    ExponentImagePicker: {
      launchCameraAsync: this.take,
      launchImageLibraryAsync: this.choose,
      getPendingResultAsync: this.giveLeft,
    },
    ExpoImageManipulator: { manipulate: this.manipulate },
    FileSystem: {
      cacheDirectory: "file:///cache/",
      FileSystemDirectory: Place,
      FileSystemFile: fileClass(this.files),
    },
  };
}

class Place {
  constructor(readonly uri: string) {}
  validatePath() {}
}

const fileClass = (files: Set<string>) =>
  class extends Place {
    readonly type = "image/jpeg";
    get exists() {
      return files.has(this.uri);
    }
    bytes = async () => photo;
    info = () => ({ exists: this.exists, size: this.exists ? 5_000_000 : undefined });
    create = () => void files.add(this.uri);
    write() {}
    delete = () => files.delete(this.uri);
  };

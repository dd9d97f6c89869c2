import { readFileSync } from "node:fs";
import { join } from "node:path";

/** All photos show the app's icon, which the drill chooses in a browser, too. */
const photo = readFileSync(join(import.meta.dirname, "../../assets/app/icon.png"));

/** Camera, gallery and what reduces their photos. All that comes of them stays until the app gives it up. */
export class Photos {
  /** The phone has no room for a whole photo. */
  lacksMemory = false;
  /** The system ends the app while the camera is open. Its photo stays all the same. */
  endsApp = false;
  /** The copies were made so many days ago. */
  age = 0;
  /** The addresses of copies that lie on the phone. */
  readonly files = new Set<string>();
  /** The pictures in memory, and the tasks that hold one. */
  readonly held = new Set<object>();

  constructor(private readonly app: { end(): void }) {}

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
    const uri = this.copy("ImagePicker/taken.jpeg");
    if (this.endsApp) {
      this.app.end();
      await new Promise(() => {});
    }
    return { assets: [{ uri, mimeType: "image/jpeg", width: 4000, height: 3000 }] };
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
    },
    ExpoImageManipulator: { manipulate: this.manipulate },
    FileSystem: {
      cacheDirectory: "file:///cache/",
      FileSystemDirectory: folderClass(this.files),
      FileSystemFile: fileClass(this),
    },
  };
}

class Place {
  constructor(readonly uri: string) {}
  validatePath() {}
}

const folderClass = (files: Set<string>) =>
  class extends Place {
    readonly exists = true;
    listAsRecords() {
      const inside = [...files].filter((uri) => uri.startsWith(this.uri));
      return inside.map((uri) => ({ uri, isDirectory: false }));
    }
  };

const fileClass = (photos: Photos) =>
  class extends Place {
    readonly type = "image/jpeg";
    readonly size = 5_000_000;
    readonly modificationTime = Date.now() - photos.age * 86_400_000;
    get exists() {
      return photos.files.has(this.uri);
    }
    bytes = async () => photo;
    info = () => ({ exists: this.exists, size: this.exists ? this.size : undefined });
    create = () => void photos.files.add(this.uri);
    write() {}
    delete = () => photos.files.delete(this.uri);
  };

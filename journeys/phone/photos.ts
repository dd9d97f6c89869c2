/** A photo of the gallery, and what reduces it. Every picture fills memory until it is released. */
export class Photos {
  /** The pictures in memory, and the tasks that hold one. */
  readonly held = new Set<object>();

  private hold<Type extends object>(object: Type) {
    const held = { ...object, release: () => this.held.delete(held) };
    this.held.add(held);
    return held;
  }

  private manipulate = () => {
    const size = { width: 4000, height: 3000 };
    return this.hold({
      resize: (wanted: object) => void Object.assign(size, wanted),
      renderAsync: async () =>
        this.hold({ ...size, saveAsync: async () => ({ uri: "file:///cache/reduced.jpg" }) }),
    });
  };

  readonly modules = {
    ExponentImagePicker: {
      launchImageLibraryAsync: async () => ({
        assets: [{ uri: "file:///cache/photo.png", mimeType: "image/png" }],
      }),
    },
    ExpoImageManipulator: { manipulate: this.manipulate },
    FileSystem: { cacheDirectory: "file:///cache/", FileSystemFile, FileSystemDirectory },
  };
}

class FileSystemFile {
  readonly exists = true;
  readonly type = "image/jpeg";

  constructor(readonly uri: string) {}
  validatePath() {}
  bytes = async () => Uint8Array.of(0xff, 0xd8, 0xff, 0);
  delete() {}
}

class FileSystemDirectory {
  constructor(readonly uri: string) {}
  validatePath() {}
}

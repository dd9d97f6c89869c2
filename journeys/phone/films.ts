import type { Questions } from "./questions.ts";

interface App {
  /** Calls a part of the app that the phone may call. */
  call(part: string, method: string, ...details: unknown[]): void;
}

interface Piece {
  offset: number;
  size: number;
}

const film = Buffer.alloc(600_000, "film");

/** The camera, what makes its films smaller, and the way on which the app reads them. */
export class Films {
  /** The files of the phone are known by their addresses. */
  constructor(
    private readonly app: App,
    private readonly files: Set<string>,
    private readonly questions: Questions,
  ) {}

  /** Somebody doesn't want to be asked for the microphone again. */
  isSoundRefused = false;
  private sound = { granted: false, canAskAgain: true };

  /** Only the answer to a question tells whether there may be another one. */
  private async askForSound() {
    await this.questions.askInTurn();
    this.sound = { granted: !this.isSoundRefused, canAskAgain: !this.isSoundRefused };
    return this.sound;
  }

  private write = (name: string) => {
    const uri = `file:///cache/${name}`;
    this.files.add(uri);
    return uri;
  };

  private record = () =>
    new Promise<{ uri: string }>((resolve) => {
      this.stop = () => resolve({ uri: this.write("recorded.mp4") });
    });
  private stop = () => {};

  private read = (_method: string, uri: string, request: number) => {
    const tell = (event: string, ...details: unknown[]) =>
      this.app.call("RCTDeviceEventEmitter", "emit", event, [request, ...details]);
    setTimeout(() => {
      if (!this.files.has(uri)) return tell("didCompleteNetworkResponse", "No such file", false);
      tell("didReceiveNetworkResponse", 200, {}, uri);
      tell("didReceiveNetworkData", { blobId: uri, offset: 0, size: film.length });
      tell("didCompleteNetworkResponse", null, false);
    });
  };

  readonly modules = {
    BlobModule: { getConstants: () => ({ BLOB_URI_SCHEME: "content", BLOB_URI_HOST: "blobs" }) },
    Compressor: { compress: async () => this.write("smaller.mp4") },
    ExpoCamera: {
      requestCameraPermissionsAsync: async () => ({ granted: true }),
      getCameraPermissionsAsync: async () => ({ granted: true }),
      requestMicrophonePermissionsAsync: async () => this.askForSound(),
      getMicrophonePermissionsAsync: async () => this.sound,
      ViewPrototypes: { ExpoCamera: { record: this.record, stopRecording: () => this.stop() } },
    },
    ExpoVideo: { VideoPlayer },
    FileReaderModule: {
      readAsDataURL: async ({ offset, size }: Piece) =>
        `data:video/mp4;base64,${film.subarray(offset, offset + size).toString("base64")}`,
    },
    Networking: { sendRequest: this.read },
  };
}

export class VideoPlayer {
  /** The one that the app has made last. */
  static last?: VideoPlayer;

  constructor() {
    VideoPlayer.last = this;
  }
  status = "readyToPlay";
  playing = true;
  currentTime = 0;
  bufferedPosition = 1;
  duration = 1;
  addListener = () => ({ remove() {} });
  play() {}
  pause() {}
  release() {}
}

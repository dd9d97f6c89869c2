import { Cubit } from "@/packages/bloc/cubit";
import { type News, Value } from "@/packages/equality/value";
import { listCameras } from "@/platform/camera_view";
import { lifecycle } from "@/platform/lifecycle";
import type { PlatformException } from "@/platform/platform_exception";

export class VideoCameraState extends Value {
  static override readonly toldOnce: News<VideoCameraState> = ["soundProblem"];

  /** Undefined until the device has told which it has. */
  readonly cameras?: readonly string[];
  /** The index of the camera in use. */
  readonly lens: number = 0;
  /** Counts the set-ups: each one takes hold of the camera anew. */
  readonly setUp: number = 1;
  readonly isReady: boolean = false;
  /** The app is out of sight, and others may use the camera. */
  readonly isReleased: boolean = false;
  readonly isTorchOn: boolean = false;
  readonly isRecording: boolean = false;
  /** The recording is over and its film is being written. */
  readonly isProcessing: boolean = false;
  /** The key of the text that says why there is no picture. */
  readonly problem?: string;
  /** The key of the text that says why there is no sound. */
  readonly soundProblem?: string;

  constructor(readonly hasSound: boolean) {
    super();
  }

  get camera(): string | undefined {
    return this.isReleased || this.problem ? undefined : this.cameras?.[this.lens];
  }

  get canSwitchLens(): boolean {
    return this.cameras !== undefined && this.cameras.length > 1;
  }
}

const problems: Readonly<Record<string, string>> = {
  CameraAccessDenied: "video_camera_exceptions.denied_camera_access",
  CameraAccessDeniedWithoutPrompt: "video_camera_exceptions.enable_camera_access",
  CameraAccessRestricted: "enable_camera_access.camera_access_restricted",
};

const soundProblems: Readonly<Record<string, string>> = {
  AudioAccessDenied: "enable_camera_access.denied_audio_access",
  AudioAccessDeniedWithoutPrompt: "enable_camera_access.enable_audio_access",
  AudioAccessRestricted: "enable_camera_access.audio_access_restricted",
};

export class VideoCameraCubit extends Cubit<VideoCameraState> {
  constructor(hasAudioPermissions: boolean) {
    super(new VideoCameraState(hasAudioPermissions));
    this.follow(lifecycle, (appState) => {
      if (appState !== "resumed") this.setUp({ isReleased: true });
      else if (this.state.cameras?.length) this.setUp({ hasSound: hasAudioPermissions });
      else void this.findCameras();
    });
    void this.findCameras();
  }

  async findCameras(): Promise<void> {
    this.setUp({ cameras: undefined, lens: 0 });
    try {
      const cameras = await listCameras();
      const problem = cameras.length === 0 ? "video_camera_exceptions.no_camera" : undefined;
      this.emit(this.state.copyWith({ cameras, problem }));
    } catch (error) {
      this.reportError(error);
      this.emit(this.state.copyWith({ problem: "something_went_wrong" }));
    }
  }

  toggleSound(): void {
    this.setUp({ hasSound: !this.state.hasSound });
  }

  switchLens(): void {
    this.setUp({ lens: this.state.lens === 0 ? 1 : 0 });
  }

  toggleTorch(): void {
    this.emit(this.state.copyWith({ isTorchOn: !this.state.isTorchOn }));
  }

  onReady(): void {
    this.emit(this.state.copyWith({ isReady: true }));
  }

  /** Without sound a film is still worth something. */
  onError(error: PlatformException): void {
    const soundProblem = soundProblems[error.code];
    if (soundProblem && this.state.hasSound) {
      this.setUp({ hasSound: false, soundProblem });
      return;
    }
    this.reportError(error);
    const problem = problems[error.code] ?? "something_went_wrong";
    this.emit(this.state.copyWith({ problem }));
  }

  onRecording(): void {
    this.emit(this.state.copyWith({ isRecording: true }));
  }

  /** Gives the path of the film, unless there is none. */
  async finish(stopRecording: () => Promise<string>): Promise<string | undefined> {
    if (this.state.isProcessing) return undefined;
    this.emit(this.state.copyWith({ isProcessing: true }));
    try {
      return await stopRecording();
    } catch (error) {
      this.reportError(error);
      return undefined;
    } finally {
      this.emit(this.state.copyWith({ isProcessing: false, isRecording: false, isTorchOn: false }));
    }
  }

  private setUp(
    changes: Partial<
      Pick<VideoCameraState, "cameras" | "hasSound" | "isReleased" | "lens" | "soundProblem">
    >,
  ): void {
    this.emit(
      this.state.copyWith({
        setUp: this.state.setUp + 1,
        isReady: false,
        isReleased: false,
        isRecording: false,
        isTorchOn: false,
        problem: undefined,
        ...changes,
      }),
    );
  }
}

import { useRef } from "react";
import { Pressable, StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { pushPage } from "@/app/routing/app_router";
import { useClosePage } from "@/app/routing/use_page";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { usePageTitle } from "@/packages/zarnel_ui/use_page_title";
import { type CameraHandle, CameraPicture } from "@/platform/camera_view";
import { deleteFile } from "@/platform/files";
import { FilmFrame, FilmProblem, FilmSpinner } from "./film_frame";
import { ToggleFlashAction, VideoActions } from "./video_actions";
import { VideoCameraCubit } from "./video_camera_cubit";
import { VideoPreviewerPage } from "./video_previewer_page";

/** A film is half a minute long at most. The page closes with its path. */
export function VideoRecordingCameraPage({
  hasAudioPermissions,
}: {
  hasAudioPermissions: boolean;
}) {
  return (
    <Provide all={[provide(VideoCameraCubit, () => new VideoCameraCubit(hasAudioPermissions))]}>
      <CameraView />
    </Provide>
  );
}

function CameraView() {
  const cubit = useBloc(VideoCameraCubit);
  const state = useBlocState(VideoCameraCubit);
  const { camera, hasSound, isReady, isRecording, isProcessing, isTorchOn, problem, setUp } = state;
  const handle = useRef<CameraHandle>(null);
  const { height } = useScreenSize();
  const closePage = useClosePage();
  usePageTitle(t("video"));
  useBlocListener(VideoCameraCubit, (_, { soundProblem }) => {
    if (soundProblem) ZarnelSnackbar.info(t(soundProblem));
  });

  const start = () => {
    handle.current?.startRecording();
    cubit.onRecording();
  };
  const stop = async () => {
    const film = await cubit.finish(async () => handle.current?.stopRecording() ?? "");
    if (!film) return;
    const isWanted =
      !cubit.isClosed &&
      (await pushPage<boolean>(() => <VideoPreviewerPage path={film} />, { fillsScreen: true })
        .result);
    if (isWanted) closePage(film);
    else void deleteFile(film);
  };

  const isWorking = camera !== undefined && isReady && !isProcessing;
  return (
    <FilmFrame
      onBack={isRecording && !isProcessing ? undefined : () => closePage()}
      controls={
        isWorking && <VideoActions onStartRecording={start} onStopRecording={() => void stop()} />
      }
    >
      {camera !== undefined && (
        <CameraPicture
          key={setUp}
          ref={handle}
          camera={camera}
          hasSound={hasSound}
          isTorchOn={isTorchOn}
          onReady={() => cubit.onReady()}
          onError={(error) => cubit.onError(error)}
          style={styles.picture}
        />
      )}
      {isWorking && <FocusArea onFocus={(x, y) => handle.current?.focusAt(x, y)} />}
      {problem ? (
        <FilmProblem message={problem} onRetry={() => void cubit.findCameras()} />
      ) : (
        !isWorking && <FilmSpinner />
      )}
      {isWorking && isRecording && (
        <ToggleFlashAction
          isOn={isTorchOn}
          onPress={() => cubit.toggleTorch()}
          style={[styles.torch, { bottom: height / 2 }]}
        />
      )}
    </FilmFrame>
  );
}

/** A tap on the picture tells what it shall be sharp for. */
function FocusArea({ onFocus }: { onFocus: (x: number, y: number) => void }) {
  const size = useRef({ width: 1, height: 1 });
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onLayout={({ nativeEvent }) => {
        size.current = nativeEvent.layout;
      }}
      onPress={({ nativeEvent: { locationX, locationY } }) =>
        onFocus(locationX / size.current.width, locationY / size.current.height)
      }
      style={StyleSheet.absoluteFill}
    />
  );
}

const styles = StyleSheet.create({
  picture: { flex: 1 },
  torch: { position: "absolute", right: 16 },
});

import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { tell } from "@/app/common/dialogs";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { t } from "@/app/common/t";
import { useIfSignedIn } from "@/app/session/use_if_signed_in";
import type { TokenImageDTO } from "@/core/data/media/token_image_dto";
import { useBloc } from "@/packages/bloc/provide";
import { IconButton, type IconButtonProps } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { showZarnelDialog } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelAlertDialog } from "@/packages/zarnel_ui/overlays/zarnel_alert_dialog";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import {
  zarnelColorsPalette as colors,
  grey,
  withOpacity,
} from "@/packages/zarnel_ui/tokens/colors";
import { SellStepperBloc } from "../../sell_stepper_bloc";
import { RemoveImage, UploadImageAgain } from "../../sell_stepper_event";
import { usePreview } from "./use_preview";

export function ImageTile({ photo }: { photo: TokenImageDTO }) {
  const bloc = useBloc(SellStepperBloc);
  const ifSignedIn = useIfSignedIn();
  const { image, url, error, isBad, warning = "", hasWarning, isUploading } = photo;
  const preview = usePreview(image);
  const remove = () => bloc.add(new RemoveImage(photo));

  const explain = async () => {
    const content = t(error ?? "");
    const dialog = showZarnelDialog<boolean>(
      () =>
        isBad ? (
          <ZarnelAlertDialog title={t("invalid_image")} content={content} />
        ) : (
          <ZarnelAlertDialog
            title={t("photo_not_uploaded")}
            content={content}
            confirmLabel={t("retry")}
            cancelLabel={t("remove_photo")}
          />
        ),
      { barrierDismissible: !isBad },
    );
    const goesOn = await dialog.result;
    if (isBad || goesOn === false) remove();
    else if (goesOn) ifSignedIn(() => bloc.add(new UploadImageAgain(photo)));
  };
  const warn = () => tell(t("image_warning_dialog.title"), t(warning));

  return (
    <ImageCard>
      <NetworkPicture
        url={preview}
        fallback={url && <NetworkPicture url={url} style={StyleSheet.absoluteFill} />}
        style={[styles.picture, error !== undefined && styles.refused]}
      />
      {isUploading && <Spinner size={15} style={styles.progress} />}
      {hasWarning && (
        <CornerButton
          icon={icons.error}
          label={t("image_warning_dialog.title")}
          color={colors.warning}
          onPress={warn}
          style={styles.left}
        />
      )}
      {error === undefined ? (
        <CornerButton
          icon={icons.removePicture}
          label={t("remove_photo")}
          color={withOpacity(grey.main, 0.8)}
          onPress={remove}
          style={styles.right}
        />
      ) : (
        <CornerButton
          icon={icons.error}
          label={t(error)}
          color={colors.error}
          onPress={() => void explain()}
          style={styles.centre}
        />
      )}
    </ImageCard>
  );
}

export const ImageCard = ({ children }: { children?: ReactNode }) => (
  <View style={styles.card}>{children}</View>
);

const CornerButton = ({ style, ...button }: IconButtonProps) => (
  <IconButton {...button} size={22} hitSlop={7} style={[styles.button, style]} />
);

const size = 30;

const styles = StyleSheet.create({
  // A finger that rests on it moves the tile: for Safari it would be a picture to save or to carry away.
  picture: { ...StyleSheet.absoluteFill, pointerEvents: "none" },
  refused: { opacity: 0.3 },
  progress: { position: "absolute", left: 3, top: 4 },
  button: { position: "absolute", width: size, height: size },
  left: { left: 2, top: 2 },
  right: { right: 2, top: 2 },
  centre: { left: "50%", top: "50%", marginLeft: -size / 2, marginTop: -size / 2 },
  card: {
    flex: 1,
    overflow: "hidden",
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: colors.white,
    borderWidth: 1,
    borderColor: colors.divider,
    borderRadius: 4,
  },
});

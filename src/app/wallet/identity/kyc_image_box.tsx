import { Image } from "expo-image";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { openImageModal } from "@/app/pictures/image_modal_body";
import { useImageSelection } from "@/app/pictures/use_image_selection";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { icons } from "@/packages/zarnel_ui/icons";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import {
  zarnelColorsPalette as colors,
  grey,
  withOpacity,
} from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { type DocumentSide, KycSubmissionCubit } from "./kyc_submission_cubit";

interface KycImageBoxProps {
  side: DocumentSide;
  label: string;
  explanation?: string;
}

/** A tap takes a picture or chooses one. */
export function KycImageBox({ side, label, explanation }: KycImageBoxProps) {
  const cubit = useBloc(KycSubmissionCubit);
  const picture = useBlocState(cubit, (state) => state[side]);
  const isFixed = useBlocState(cubit, (state) => state.isSubmitting);
  const isLoading = useBlocState(cubit, (state) => state[`${side}Loading`]);
  const selection = useImageSelection();

  const choose = () =>
    openImageModal({
      onCamera: () => cubit.takePicture(side, () => selection.selectImageFromCamera()),
      onGallery: () =>
        cubit.takePicture(side, async () => (await selection.selectGalleryImage())[0]),
    });
  const refuse = () => {
    cubit.setPicture(side, undefined);
    ZarnelSnackbar.error(t("photo_unreadable"));
  };

  return (
    <Tappable
      label={explanation ? `${label}, ${explanation}` : label}
      aria-busy={isLoading}
      disabled={isFixed || isLoading}
      onPress={choose}
      style={styles.box}
    >
      {picture && (
        // The picture shows who somebody is, so it is kept nowhere.
        <Image
          source={picture.path}
          cachePolicy="none"
          contentFit="cover"
          accessibilityLabel=""
          onError={refuse}
          style={StyleSheet.absoluteFill}
        />
      )}
      <View style={[styles.texts, picture && styles.veil]}>
        <ZText type="titleSmall" style={styles.text}>
          {label}
        </ZText>
        {explanation && (
          <ZText type="bodySmall" style={styles.text}>
            {explanation}
          </ZText>
        )}
        {isLoading ? (
          <Spinner color={colors.white} />
        ) : (
          <ZIcon icon={icons.addPicture} size={28} color={colors.white} />
        )}
      </View>
    </Tappable>
  );
}

const styles = StyleSheet.create({
  box: {
    flexGrow: 1,
    minWidth: "45%",
    maxWidth: "100%",
    minHeight: 140,
    borderRadius: 6,
    overflow: "hidden",
    backgroundColor: colors.darkBlue,
  },
  texts: { flex: 1, alignItems: "center", justifyContent: "center", gap: 8, padding: 12 },
  veil: { backgroundColor: withOpacity(grey.main, 0.4) },
  text: { color: colors.white, textAlign: "center" },
});

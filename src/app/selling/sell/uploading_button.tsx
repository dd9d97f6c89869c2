import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { icons } from "@/packages/zarnel_ui/icons";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, primary } from "@/packages/zarnel_ui/tokens/colors";
import { shadow } from "@/packages/zarnel_ui/tokens/material";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { SellStepperBloc } from "./sell_stepper_bloc";
import { GoToStep } from "./sell_stepper_event";

/** Says on every step that photos are still on their way, and leads to them. */
export function UploadingButton() {
  const bloc = useBloc(SellStepperBloc);
  const isShown = useBlocState(
    bloc,
    ({ areImagesUploading, currentStep }) => areImagesUploading && currentStep > 0,
  );
  if (!isShown) return null;
  return (
    <View style={styles.place}>
      <Tappable
        label={t("still_uploading")}
        onPress={() => bloc.add(new GoToStep(0))}
        style={styles.button}
      >
        <Spinner size={size} style={StyleSheet.absoluteFill} />
        <ZIcon icon={icons.uploading} size={20} color={primary.main} />
      </Tappable>
    </View>
  );
}

const size = 48;

const styles = StyleSheet.create({
  place: { height: 0, zIndex: 1 },
  button: {
    ...shadow(4),
    position: "absolute",
    right: 16,
    bottom: 16,
    width: size,
    height: size,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: colors.white,
    borderRadius: size / 2,
  },
});

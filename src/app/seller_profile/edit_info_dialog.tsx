import { useState } from "react";
import { Keyboard, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { useCloseOverlay, useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zThemeData } from "@/packages/zarnel_ui/tokens/theme";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { UpdateBioCubit } from "./update_bio_cubit";
import { UserPublicProfileCubit } from "./user_public_profile_cubit";

export function EditInfoDialog({ bio }: { bio: string | undefined }) {
  return (
    <Provide
      all={[provide(UpdateBioCubit, (read) => new UpdateBioCubit(read(UserPublicProfileCubit)))]}
    >
      <Content bio={bio} />
    </Provide>
  );
}

function Content({ bio = "" }: { bio: string | undefined }) {
  const update = useBloc(UpdateBioCubit);
  const isInProgress = useBlocState(UpdateBioCubit, (state) => state.isInProgress);
  const closeDialog = useCloseOverlay();
  const naming = useOverlayTitle();
  const [text, setText] = useState(bio);

  const close = () => {
    Keyboard.dismiss();
    closeDialog();
  };
  useBlocListener(UpdateBioCubit, (_, { error, isBioUpdateSuccess }) => {
    if (error) tellFailure(error);
    if (isBioUpdateSuccess) close();
  });
  return (
    <View style={styles.dialog}>
      <ZText {...naming} style={zThemeData.dialogTheme.title}>
        {t("info")}
      </ZText>
      <CustomTextFormField
        hintText={t("share_info_hint")}
        value={text}
        onChange={setText}
        autofocus
        minLines={4}
        maxLines={6}
        maxLength={500}
        textCapitalization="sentences"
      />
      <View style={styles.actions}>
        <Tappable onPress={close} style={styles.cancel}>
          <ZText type="labelLarge">{t("cancel")}</ZText>
        </Tappable>
        <ZarnelActionButton
          label={t("save")}
          isSmall
          isCompact
          isLoading={isInProgress}
          onPress={() => update.updateBio(text)}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  dialog: {
    ...zThemeData.dialogTheme.container,
    gap: 16,
    padding: 20,
    width: 340,
    maxWidth: "100%",
  },
  actions: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "flex-end",
    gap: 8,
  },
  cancel: { padding: 12, borderRadius: 4 },
});

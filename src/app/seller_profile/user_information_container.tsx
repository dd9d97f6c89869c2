import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { TranslationButton } from "@/packages/zarnel_ui/buttons/translation_button";
import { EditIconButton } from "@/packages/zarnel_ui/controls/edit_icon_button";
import { ExpandableText } from "@/packages/zarnel_ui/expandable_text/expandable_text";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { UserPublicProfileCubit } from "./user_public_profile_cubit";

/** With `onEdit` sellers can change what they say about themselves. */
export function UserInformationContainer({ onEdit }: { onEdit: (() => void) | undefined }) {
  return (
    <View style={styles.section}>
      <View style={styles.header}>
        <ZText type="titleSmall" role="heading" aria-level={2}>
          {t("info")}
        </ZText>
        {onEdit && <EditIconButton onTap={onEdit} />}
      </View>
      <Bio />
    </View>
  );
}

function Bio() {
  const profile = useBloc(UserPublicProfileCubit);
  const state = useBlocState(UserPublicProfileCubit);
  if (!state.hasUserBioAvailable) return null;
  return (
    <>
      <ExpandableText text={state.shownBio ?? ""} lines={4} />
      {state.isBioTranslatable && (
        <TranslationButton
          isInline
          isLoading={state.isLoading}
          isTranslationHidden={!state.isTranslationShown}
          onTap={() =>
            state.isTranslationShown ? profile.clearTranslation() : profile.translateBio()
          }
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  section: { gap: 8 },
  header: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
});

import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import type { Product } from "@/core/data/models/product";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { TranslationButton } from "@/packages/zarnel_ui/buttons/translation_button";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { textScale } from "@/platform/text_scale";
import { TranslationCubit } from "./translation_cubit";

/** The description is shown in the seller's words or in the user's language. */
export function ProductDescription({ product }: { product: Product }) {
  const { id, description, allowTranslation } = product;
  return (
    <Provide
      key={description}
      all={[provide(TranslationCubit, () => new TranslationCubit(id, description))]}
    >
      <Description isTranslatable={allowTranslation} />
    </Provide>
  );
}

function Description({ isTranslatable }: { isTranslatable: boolean }) {
  const translation = useBloc(TranslationCubit);
  const { shownDescription, translationStatus, isLoading } = useBlocState(TranslationCubit);
  const isOriginal = translationStatus === "originalText";
  useBlocListener(TranslationCubit, (_, { error }) => {
    if (error) tellFailure(error);
  });
  const toggle = () =>
    isOriginal ? translation.translateDescription() : translation.clearTranslation();
  return (
    <View style={styles.description}>
      <ZText role="heading" aria-level={2} type="titleMedium">
        {t("description")}
      </ZText>
      <ZText selectable type="titleSmall" style={styles.text}>
        {shownDescription}
      </ZText>
      {isTranslatable && (
        <TranslationButton
          isLoading={isLoading}
          isTranslationHidden={isOriginal}
          onTap={toggle}
          isInline={false}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  description: { gap: 12 },
  text: { color: grey[800], fontWeight: "400", lineHeight: 23 * textScale },
});

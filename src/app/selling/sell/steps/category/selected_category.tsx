import { StyleSheet, View } from "react-native";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { t } from "@/app/common/t";
import type { Category } from "@/core/data/models/category";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { EditIconButton } from "@/packages/zarnel_ui/controls/edit_icon_button";
import { zarnelColorsPalette as colors, grey, primary } from "@/packages/zarnel_ui/tokens/colors";
import { shadow } from "@/packages/zarnel_ui/tokens/material";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { SellStepperBloc } from "../../sell_stepper_bloc";

interface SelectedCategoryProps {
  category: Category;
  images: readonly string[];
  isLoading: boolean;
  onEdit: () => void;
}

/** Also shows what else is sold in the category. */
export function SelectedCategory({ category, images, isLoading, onEdit }: SelectedCategoryProps) {
  const isApproved = useBlocState(SellStepperBloc, ({ product }) => product.isApproved);
  const warning = useBlocState(
    SellStepperBloc,
    ({ product }) => product.productCategoryAttributes?.categoryWarning,
  );
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <ZText type="labelLarge" style={styles.name}>
          {category.path ?? category.name}
        </ZText>
        {!isApproved && !isLoading && (
          <EditIconButton
            label={t("select_category")}
            onTap={onEdit}
            borderColor={colors.infoBorder}
            borderWidth={1}
            iconColor={primary.main}
            iconSize={20}
          />
        )}
      </View>
      {isApproved && !isLoading && (
        <ZText type="bodySmall" style={styles.fixed}>
          {t("cannot_change_category")}
        </ZText>
      )}
      {warning && <ZarnelCard.warning text={warning} />}
      <View style={styles.examples}>
        {isLoading ? (
          <View style={[styles.example, styles.placeholder]} />
        ) : (
          images.map((url) => (
            <NetworkPicture key={url} url={url} fit="contain" style={styles.example} />
          ))
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    ...shadow(2),
    gap: 8,
    padding: 16,
    backgroundColor: colors.white,
    borderWidth: 1,
    borderColor: colors.divider,
    borderRadius: 4,
  },
  row: { flexDirection: "row", alignItems: "center", gap: 12 },
  name: { flex: 1 },
  fixed: { color: grey[700] },
  examples: { flexDirection: "row" },
  example: { width: "25%", aspectRatio: 1 },
  placeholder: { backgroundColor: colors.background },
});

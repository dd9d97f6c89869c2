import { StyleSheet } from "react-native";
import { AppRouter } from "@/app/routing/app_router";
import type { Category } from "@/core/data/models/category";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function ProductCategory({ category }: { category: Category }) {
  return (
    <Tappable
      role="link"
      onPress={() => AppRouter.goToSearchPageWithCategory(category)}
      hitSlop={12}
      style={styles.category}
    >
      <ZText type="titleMedium" style={styles.path}>
        {category.path}
      </ZText>
    </Tappable>
  );
}

const styles = StyleSheet.create({
  category: { alignSelf: "flex-start" },
  path: { color: colors.link, fontWeight: "700" },
});

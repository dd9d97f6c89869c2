import { useState } from "react";
import { StyleSheet, View } from "react-native";
import type { Category } from "@/core/data/models/category";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { grey, zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { zThemeData } from "@/packages/zarnel_ui/tokens/theme";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { CategoryTile } from "./category_tile";

interface ExpandableCategoryTileProps {
  title: string;
  subCategories: readonly Category[];
  onChoose: (category: Category) => void;
}

export function ExpandableCategoryTile({
  title,
  subCategories,
  onChoose,
}: ExpandableCategoryTileProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <View>
      <Tappable
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={[styles.row, !isOpen && styles.closed]}
      >
        <ZText type="titleSmall" style={styles.title}>
          {title}
        </ZText>
        <ZIcon
          icon={isOpen ? icons.sectionOpen : icons.sectionClosed}
          size={18}
          color={grey[500]}
        />
      </Tappable>
      {isOpen &&
        subCategories.map((category) => (
          <CategoryTile
            key={category.id}
            isIndented
            hasChevron
            title={category.name}
            iconUrl={category.iconUrl}
            onTap={() => onChoose(category)}
          />
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    ...zThemeData.listTileTheme.container,
    flexDirection: "row",
    alignItems: "center",
    gap: material.listTile.gap,
    minHeight: material.listTile.minHeight,
    paddingVertical: 8,
  },
  closed: { borderBottomWidth: 1, borderBottomColor: zarnelColorsPalette.divider },
  title: { flex: 1, color: grey.main, fontWeight: "600" },
});

import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { UserCircleAvatar } from "@/app/people/user_circle_avatar";
import type { SearchFilter } from "@/core/data/models/search_filter";
import type { User } from "@/core/data/models/user";
import { icons } from "@/packages/zarnel_ui/icons";
import { Strip } from "@/packages/zarnel_ui/scrolling/strip";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { grey, primary, zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { withBoundWords } from "../bound_words";
import { showSearchFilters } from "../filters_drawer/search_filters_drawer";
import { BorderCard } from "./border_card";
import { controlHeight } from "./control_height";

interface FilterChipsProps {
  filters: readonly SearchFilter[];
  seller: User | undefined;
  saveButton: ReactNode;
  sortMenu: ReactNode;
  /** Called with the position of the filter whose chip was tapped, 0 for the seller. */
  onChip: (index: number) => void;
}

/** The chips in this line are all that shapes the search. */
export function FilterChips(props: FilterChipsProps) {
  const { filters, seller, saveButton, sortMenu, onChip } = props;
  const chips = filters.flatMap((filter) =>
    filter.distinctSelectedLabels.map((label) => ({ filter, label: withBoundWords(label) })),
  );
  return (
    <Strip contentContainerStyle={styles.line}>
      {saveButton}
      {sortMenu}
      <FiltersButton count={chips.length} />
      {seller && <SellerChip seller={seller} onPress={() => onChip(0)} />}
      {chips.map(({ filter, label }) => (
        <FilterChip
          key={`${filter.key} ${label}`}
          label={label}
          onPress={() => onChip(filter.index)}
        />
      ))}
    </Strip>
  );
}

function FiltersButton({ count }: { count: number }) {
  return (
    <BorderCard>
      <Tappable onPress={showSearchFilters} hitSlop={6} style={styles.filters}>
        <ZIcon icon={icons.filters} size={16} color={primary.main} />
        <ZText>{t("filters")}</ZText>
        {count > 0 && (
          <View style={styles.badge}>
            <ZText type="labelSmall" style={styles.badgeText}>
              {count}
            </ZText>
          </View>
        )}
      </Tappable>
    </BorderCard>
  );
}

function FilterChip({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <Tappable onPress={onPress} hitSlop={6} style={styles.chip}>
      <ZText numberOfLines={1} style={styles.chipText}>
        {label}
      </ZText>
    </Tappable>
  );
}

function SellerChip({ seller, onPress }: { seller: User; onPress: () => void }) {
  return (
    <Tappable onPress={onPress} hitSlop={6} style={[styles.chip, styles.sellerChip]}>
      <UserCircleAvatar avatar={seller.avatar} radius={12} isSuperSeller={seller.superSeller} />
      <ZText numberOfLines={1} style={styles.chipText}>
        {seller.name}
      </ZText>
    </Tappable>
  );
}

const styles = StyleSheet.create({
  line: { alignItems: "center", gap: 4, paddingHorizontal: 8 },
  filters: {
    minHeight: controlHeight,
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    paddingHorizontal: 10,
    borderRadius: 3,
  },
  badge: {
    minWidth: 18,
    minHeight: 18,
    borderRadius: 9,
    paddingHorizontal: 4,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: zarnelColorsPalette.secondary,
  },
  badgeText: { color: grey.main, fontWeight: "600" },
  chip: {
    minHeight: 32,
    maxWidth: 260,
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: primary.main,
  },
  sellerChip: { paddingLeft: 4 },
  chipText: { flexShrink: 1, color: zarnelColorsPalette.white, fontWeight: "500" },
});

import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { useBloc } from "@/packages/bloc/provide";
import { chipShape } from "@/packages/zarnel_ui/controls/chip_shape";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { grey, primary, zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { SearchBloc } from "../search_bloc";
import { MultiFilterSelected } from "../search_event";
import { FilterCard } from "./filter_card";
import type { FilterControlProps } from "./filter_control";
import { FilterExpansionTile } from "./filter_expansion_tile";
import type { FilterValueProps } from "./filter_value";

interface Props extends FilterControlProps {
  /** Takes the place of the filter's own label. */
  title?: string;
}

const fewBuckets = 6;

/** Any number of values can be chosen. A few are always in sight. */
export function MultiSelectionFilter({ filter, title = filter.displayLabel, ...tile }: Props) {
  const chips = (
    <View style={styles.chips}>
      {filter.buckets.map(({ value, displayLabel, localSelected }) => (
        <Chip
          key={value}
          filterKey={filter.key}
          value={value}
          label={displayLabel}
          isSelected={localSelected}
        />
      ))}
    </View>
  );
  if (filter.buckets.length < fewBuckets) return <FilterCard title={title}>{chips}</FilterCard>;
  return (
    <FilterExpansionTile {...tile} title={title} subtitle={filter.selectedLabel} isSubtitleOneLine>
      {chips}
    </FilterExpansionTile>
  );
}

const Chip = memo(function Chip({ filterKey, value, label, isSelected }: FilterValueProps) {
  const search = useBloc(SearchBloc);
  return (
    <Tappable
      role="checkbox"
      aria-checked={isSelected}
      onPress={() => search.add(new MultiFilterSelected(filterKey, value))}
      hitSlop={6}
      style={[styles.chip, isSelected && styles.selected]}
    >
      <ZText style={isSelected ? styles.selectedText : styles.text}>{label}</ZText>
    </Tappable>
  );
});

const styles = StyleSheet.create({
  chips: { flexDirection: "row", flexWrap: "wrap", columnGap: 4, rowGap: 6 },
  chip: {
    ...chipShape,
    borderWidth: 1,
    borderColor: zarnelColorsPalette.border,
    backgroundColor: zarnelColorsPalette.white,
  },
  selected: { borderColor: primary.main, backgroundColor: primary.main },
  text: { color: grey[800] },
  selectedText: { color: zarnelColorsPalette.white },
});

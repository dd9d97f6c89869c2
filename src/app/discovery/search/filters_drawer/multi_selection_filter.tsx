/*
 * Shows a filter's buckets as chips that act as checkboxes, in a plain card when they are few and
 * in a folding tile otherwise. Whether a chip is selected is read from the filter and not kept
 * here, so a tap only adds an event to the search bloc.
 */
import { StyleSheet, View } from "react-native";
import { useBloc } from "@/packages/bloc/provide";
import { chipShape } from "@/packages/zarnel_ui/controls/chip_shape";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { grey, primary, zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { SearchBloc } from "../search_bloc";
import { MultiFilterSelected } from "../search_event";
import type { FilterControlProps } from "./dynamic_filters";
import { FilterCard } from "./filter_card";
import { FilterExpansionTile } from "./filter_expansion_tile";

interface Props extends FilterControlProps {
  /** Instead of the filter's own label. */
  title?: string;
}

/**
 * The first count that folds: 5 buckets stay in an open card, 6 go into a tile.
 */
const fewBuckets = 6;

/** Any number of values. A few are always in sight. */
export function MultiSelectionFilter({ filter, title = filter.displayLabel, ...tile }: Props) {
  const search = useBloc(SearchBloc);
  const chips = (
    <View style={styles.chips}>
      {filter.buckets.map(({ value, displayLabel, localSelected }) => (
        <Tappable
          key={value}
          role="checkbox"
          aria-checked={localSelected}
          onPress={() => search.add(new MultiFilterSelected(filter.key, value))}
          hitSlop={3}
          style={[styles.chip, localSelected && styles.selected]}
        >
          <ZText style={localSelected ? styles.selectedText : styles.text}>{displayLabel}</ZText>
        </Tappable>
      ))}
    </View>
  );
  // A card can't be folded, so the remaining props go to the tile alone. An empty list of buckets
  // ends up here too, as a card with a title and no chips.
  if (filter.buckets.length < fewBuckets) return <FilterCard title={title}>{chips}</FilterCard>;
  return (
    <FilterExpansionTile {...tile} title={title} subtitle={filter.selectedLabel} isSubtitleOneLine>
      {chips}
    </FilterExpansionTile>
  );
}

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

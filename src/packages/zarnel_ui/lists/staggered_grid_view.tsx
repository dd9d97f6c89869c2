import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";

interface StaggeredGridViewProps<Item> {
  items: readonly Item[];
  keyOf: (item: Item) => string | number;
  renderItem: (item: Item, isFullWidth: boolean) => ReactNode;
}

/** Five cards fit at most: pairs, and above them a wide one when their number is odd. */
export function StaggeredGridView<Item>({
  items,
  keyOf,
  renderItem,
}: StaggeredGridViewProps<Item>) {
  const shown = items.slice(0, 5);
  const single = shown.length % 2;
  const rows = [shown.slice(0, single), shown.slice(single, single + 2), shown.slice(single + 2)];
  return (
    <View style={styles.grid}>
      {rows.map(
        ([first, second]) =>
          first !== undefined && (
            <View key={keyOf(first)} style={styles.row}>
              <View style={styles.cell}>{renderItem(first, second === undefined)}</View>
              {second !== undefined && <View style={styles.cell}>{renderItem(second, false)}</View>}
            </View>
          ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { gap: 14 },
  row: { flexDirection: "row", gap: 8 },
  cell: { flex: 1 },
});

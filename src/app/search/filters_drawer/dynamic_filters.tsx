import { useCallback, useEffect, useEffectEvent, useRef } from "react";
import { type ScrollView, StyleSheet, View } from "react-native";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { SearchBloc } from "../search_bloc";
import { FilterControl } from "./filter_control";
import { OpenFilters } from "./open_filters";
import { StickyList } from "./sticky_list";
import { UserFilter } from "./user_filter";

/** The filters that the server offers for this search. */
export function DynamicFilters() {
  const openFilters = useBloc(OpenFilters);
  const openKeys = useBlocState(OpenFilters);
  const { filters, seller, isSellerChosen } = useBlocState(SearchBloc);
  const list = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const rows = useRef(new Map<number, View>());

  const scrollTo = (index: number) => {
    // What was unfolded is measured once it is drawn.
    requestAnimationFrame(() => {
      if (!content.current) return;
      rows.current.get(index)?.measureLayout(content.current, (_, y) => {
        list.current?.scrollTo({ y, animated: true });
      });
    });
  };

  const asked = useBlocState(SearchBloc, (state) =>
    state.allowScrollToIndex ? state.scrollIndex : undefined,
  );
  const show = useEffectEvent((index: number) => {
    const filter = filters.find((each) => each.index === index);
    if (filter) openFilters.set(filter.key, true);
    scrollTo(index);
  });
  useEffect(() => {
    if (asked !== undefined) show(asked);
  }, [asked]);

  const register = (index: number) => (row: View | null) => {
    if (row) rows.current.set(index, row);
    else rows.current.delete(index);
  };
  const scrollToTop = useCallback(() => list.current?.scrollTo({ y: 0, animated: false }), []);

  return (
    <StickyList
      ref={list}
      overScrollMode="never"
      keyboardShouldPersistTaps="handled"
      style={styles.list}
    >
      <View ref={content} collapsable={false} style={styles.content}>
        {seller && (
          <View ref={register(0)} collapsable={false}>
            <UserFilter seller={seller} isChosen={isSellerChosen} />
          </View>
        )}
        {filters.map((filter) => (
          <View key={filter.key} ref={register(filter.index)} collapsable={false}>
            <FilterControl
              filter={filter}
              isOpen={openKeys.includes(filter.key)}
              onToggle={(isOpen) => {
                openFilters.set(filter.key, isOpen);
                scrollTo(filter.index);
              }}
              scrollToTop={scrollToTop}
            />
          </View>
        ))}
      </View>
    </StickyList>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { gap: 8, paddingHorizontal: 8, paddingBottom: 16 },
});

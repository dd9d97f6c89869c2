import { useIsFocused } from "@react-navigation/native";
import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { StyleSheet, View } from "react-native";
import { Gesture } from "react-native-gesture-handler";
import Animated, { type SharedValue, useAnimatedReaction } from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import {
  Fetch,
  PaginatedListingsBloc,
  PaginatedListingsLoaded,
} from "@/app/listings/paginated_listings_bloc";
import { ProductNavigationData } from "@/app/listings/product_navigation_data";
import { FloatingNavigationMenu } from "@/app/menu/navigation_menu/floating_navigation_menu";
import { useKeys } from "@/app/pictures/mouse_and_keys";
import { usePaging } from "@/app/pictures/use_paging";
import type { Listing } from "@/core/data/models/listing";
import type { SearchResult } from "@/core/data/models/search_result";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { SidewaysDrag } from "@/packages/zarnel_ui/scrolling/sideways_drag";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ProductPage } from "../product_page/product_page";

export interface ImmersiveNavigationData {
  /** It also tells where more of the listings are. */
  readonly searchResult: SearchResult;
  readonly selectedListing: Listing;
}

export function ImmersiveBrowsingPage({ searchResult, selectedListing }: ImmersiveNavigationData) {
  const selected = searchResult.items.findIndex(({ id }) => id === selectedListing.id);
  return (
    <Provide
      all={[
        provide(
          PaginatedListingsBloc,
          () => new PaginatedListingsBloc(searchResult, { areFavorites: true }),
        ),
      ]}
    >
      <View style={styles.page}>
        <Pages initialIndex={Math.max(0, selected)} />
        <FloatingNavigationMenu hasConversations />
      </View>
    </Provide>
  );
}

/** The share of the width in which the background is seen between two pages while they move. */
const gapShare = 0.05;

function Pages({ initialIndex }: { initialIndex: number }) {
  const bloc = useBloc(PaginatedListingsBloc);
  const { listings } = useBlocState(bloc);
  const { width } = useScreenSize();
  const gap = gapShare * width;
  const count = listings.length;
  const paging = usePaging({ count, width: width + gap, initialIndex });
  const { index, place, row, goTo, begin, move, end } = paging;

  const fetchMore = useEffectEvent(() => {
    const { state } = bloc;
    const isAtEnd = state instanceof PaginatedListingsLoaded && state.hasReachedMax;
    if (!isAtEnd) bloc.add(new Fetch());
  });
  useEffect(() => {
    if (index + 1 === listings.length) fetchMore(); // also after a page of what was known already
  }, [index, listings]);

  const isInFront = useIsFocused();
  useKeys((key) => {
    if (!isInFront) return;
    if (key === "ArrowLeft") goTo(index - 1);
    if (key === "ArrowRight") goTo(index + 1);
  });
  const swipe = Gesture.Pan()
    // A pan has to go further here, so that what moves sideways on a page by itself comes first.
    .activeOffsetX([-20, 20])
    .failOffsetY([-12, 12])
    .onStart(begin)
    .onUpdate(({ translationX }) => move(translationX))
    .onEnd(({ velocityX }) => end(velocityX));

  return (
    <SidewaysDrag gesture={swipe}>
      <View style={styles.window}>
        <Animated.View style={[styles.row, row]}>
          {listings.map((listing, position) => (
            <View key={listing.id} style={{ width, marginRight: gap }}>
              {Math.abs(position - index) <= 1 && (
                <InSight place={place} position={position} isAtOnce={position === initialIndex}>
                  <ProductPage opened={ProductNavigationData.fromListing(listing)} isOneOfMany />
                </InSight>
              )}
            </View>
          ))}
        </Animated.View>
      </View>
    </SidewaysDrag>
  );
}

interface InSightProps {
  place: SharedValue<number>;
  position: number;
  isAtOnce: boolean;
  children: ReactNode;
}

/** A page is made when it is first seen, since its listing then counts as looked at. */
function InSight({ place, position, isAtOnce, children }: InSightProps) {
  const [isSeen, setSeen] = useState(isAtOnce);
  const [wasSeen, setWasSeen] = useState(isAtOnce);
  if (isSeen && !wasSeen) setWasSeen(true);
  useAnimatedReaction(
    () => Math.abs(place.get() - position) < 0.99,
    (now, before) => {
      if (now !== before) scheduleOnRN(setSeen, now);
    },
  );
  return wasSeen && <View style={[styles.window, !isSeen && styles.hidden]}>{children}</View>;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: grey[100] },
  window: { flex: 1, overflow: "hidden" },
  row: { flex: 1, flexDirection: "row" },
  hidden: { display: "none" },
});

/*
 * Shows listings in two columns, as rows whose heights are worked out apart from their content.
 * The listings are paired, long feeds get extra rows mixed in, and `Rows` receives the list
 * together with one function for a row's height and one for what it draws. Both tell the rows
 * apart by the same two strings, so a new kind of row needs a case in each.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { RateAppBloc, RatePromptVisible } from "@/app/rate_app/rate_app_bloc";
import type { Listing } from "@/core/data/models/listing";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { viewOnDemand } from "@/packages/on_demand/view_on_demand";
import { icons } from "@/packages/zarnel_ui/icons";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { Rows } from "@/packages/zarnel_ui/scrolling/rows";
import { useScroll } from "@/packages/zarnel_ui/scrolling/scroll";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, withOpacity } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { type CardListingFlavor, calculateHeight } from "./card_size";
import { PairListings } from "./pair_listings";

export interface ListingsGridProps {
  listings: readonly Listing[];
  flavor?: CardListingFlavor;
  /** Draws a card, which fills its half of the row. It has to stay the same function while it draws the same. */
  renderCard: (listing: Listing) => ReactNode;
  /** Puts the question for a rating and ways back to the top among the listings of long feeds. */
  hasExtras?: boolean;
}

const RateAppWidget = viewOnDemand(() => import("@/app/rate_app/rate_app_widget"), "RateAppWidget");

/**
 * Serves as the grid's margin and is taken off the card's width below; the two have to agree.
 */
const sideMargin = 4;
const goUpHeight = 48;
const rowsBetweenExtras = 18;

type GridRow = PairListings | "rate app" | "go up";

/** Stands within a page that scrolls. */
export function ListingsGrid({
  listings,
  flavor = "simple",
  renderCard,
  hasExtras = false,
}: ListingsGridProps) {
  const { width } = useScreenSize();
  const pairs = PairListings.fromList(listings);
  const rows = hasExtras ? withExtras(pairs) : pairs;
  const isAskingForRating = useBlocState(RateAppBloc, isPromptVisible);
  // On a screen 400 wide a card has 400 / 2 - 4 = 196, and a simple row is 196 * 1.4 + 15 = 289.4
  // high at a text scale of 1.
  const rowHeight = calculateHeight(width / 2 - sideMargin, flavor);

  const heightOf = (index: number) => {
    if (rows[index] === "go up") return goUpHeight;
    // The question keeps its place in the list while it isn't asked, but with no height.
    if (rows[index] === "rate app") return isAskingForRating ? "measured" : 0;
    return rowHeight;
  };
  const render = (row: GridRow) => {
    if (row === "go up") return <GoUpButton />;
    if (row === "rate app") return <RateAppWidget />;
    // An odd last listing gets an empty half beside it, or its card would stretch over the whole
    // row.
    return (
      <View style={styles.row}>
        {renderCard(row.first)}
        {row.second ? renderCard(row.second) : <View style={styles.half} />}
      </View>
    );
  };
  return (
    <View style={styles.grid}>
      <Rows items={rows} rowHeight={rowHeight} heightOf={heightOf} render={render} />
    </View>
  );
}

/**
 * Adds a row after the pairs at index 18, 36, 54 and so on: the question for a rating at 18, a way
 * up at the others. A feed of 36 listings ends at index 17 and gets none. Index 0 is left out by
 * name, since 0 % 18 is 0 as well.
 */
function withExtras(pairs: readonly PairListings[]): GridRow[] {
  return pairs.flatMap((pair, index): GridRow[] => {
    if (index === 0 || index % rowsBetweenExtras !== 0) return [pair];
    return [pair, index === rowsBetweenExtras ? "rate app" : "go up"];
  });
}

const isPromptVisible = (state: unknown) => state instanceof RatePromptVisible;

function GoUpButton() {
  const scroll = useScroll();
  return (
    <Tappable onPress={() => scroll.scrollToTop()} style={styles.goUp}>
      <ZText style={styles.goUpText}>{t("go_up")}</ZText>
      <ZIcon icon={icons.arrowUp} size={18} color={withOpacity(colors.darkBlue, 0.4)} />
    </Tappable>
  );
}

const styles = StyleSheet.create({
  grid: { marginHorizontal: sideMargin },
  row: { flex: 1, flexDirection: "row" },
  // As wide as a card with its margins.
  half: { flex: 1, margin: 6 },
  goUp: {
    height: goUpHeight,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 8,
  },
  goUpText: { color: withOpacity(colors.darkBlue, 0.5) },
});

import { StyleSheet, View } from "react-native";
import { OptionalPart } from "@/app/common/page_boundary";
import {
  PaginatedListingsBloc,
  type PaginatedListingsState,
  PaginatedListingsUnitialized,
} from "@/app/listings/paginated_listings_bloc";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { viewOnDemand } from "@/packages/on_demand/view_on_demand";
import { textScaleFactor } from "@/packages/zarnel_ui/screen_size";
import { grey, zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { firstPictures } from "./home_containers";
import { slidesHeight } from "./slides/slides_height";

const HomeCarousel = viewOnDemand(
  async () => {
    await firstPictures;
    return import("./slides/home_carousel");
  },
  "HomeCarousel",
  EmptySlide,
);

const isFeedLoading = (state: PaginatedListingsState) =>
  state instanceof PaginatedListingsUnitialized && state.listings.length === 0;

export function HomeSliders() {
  const isWaiting = useBlocState(PaginatedListingsBloc, isFeedLoading);
  const height = slidesHeight * Math.max(1, textScaleFactor());
  return (
    <OptionalPart>
      <View style={[styles.slides, { height: height + 2 * padding }]}>
        {isWaiting ? <EmptySlide /> : <HomeCarousel />}
      </View>
    </OptionalPart>
  );
}

function EmptySlide() {
  return <View style={styles.empty} />;
}

const padding = 12;

const styles = StyleSheet.create({
  slides: { paddingVertical: padding, backgroundColor: zarnelColorsPalette.white },
  empty: { flex: 1, marginHorizontal: "5%", borderRadius: 7, backgroundColor: grey[100] },
});

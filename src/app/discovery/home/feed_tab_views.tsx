import { useState } from "react";
import { StyleSheet, View } from "react-native";
import {
  PaginatedListings,
  PaginatedListingsBuilder,
} from "@/app/common/listings/paginated_listings";
import { SimpleCardListing } from "@/app/common/listings/simple_card_listing";
import { LocationPicker } from "@/app/common/places/location_picker";
import { t } from "@/app/common/t";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Listing } from "@/core/data/models/listing";
import type { Place } from "@/core/data/models/place";
import { locate } from "@/core/locator";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

const card = (listing: Listing) => <SimpleCardListing listing={listing} />;

interface FeedProps {
  /** Only the listings of this category. */
  categoryId?: string;
}

function withParameters(url: string, parameters: Record<string, string | undefined>): string {
  const given = Object.entries(parameters).filter((entry): entry is [string, string] => !!entry[1]);
  return given.length === 0 ? url : `${url}?${new URLSearchParams(given)}`;
}

export function TrendingFeedTabView({ categoryId }: FeedProps) {
  const url = withParameters(locate("environment").trendingFeedUrl, { category_id: categoryId });
  return <PaginatedListings url={url} renderCard={card} />;
}

/** Shows the feed that the home screen has asked for already. */
export function PersonalFeedTabView() {
  return <PaginatedListingsBuilder renderCard={card} />;
}

/** The listings around a place: the one of the user's profile until another is chosen. */
export function NearbyFeedTabView({ categoryId }: FeedProps) {
  const homePlace = useBlocState(AuthenticationBloc, (state) => state.user?.place);
  const [chosen, setChosen] = useState<Place>();
  const place = chosen ?? homePlace;

  const picker = (
    <View style={styles.picker}>
      <LocationPicker
        value={place?.regionAddress}
        isRestrictedToSite
        onChanged={(next) => {
          if (next.id) setChosen(next);
        }}
      />
      {!place && <ZText style={styles.prompt}>{t("nearby_feed_location_prompt")}</ZText>}
    </View>
  );
  if (!place) return picker;
  const url = withParameters(locate("environment").nearbyFeedUrl, {
    place_id: place.id,
    category_id: categoryId,
  });
  return <PaginatedListings url={url} renderCard={card} header={picker} />;
}

const styles = StyleSheet.create({
  picker: { padding: 8, gap: 8, backgroundColor: colors.white },
  prompt: { color: colors.darkBlue },
});

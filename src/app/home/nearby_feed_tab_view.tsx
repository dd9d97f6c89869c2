import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { PaginatedListings } from "@/app/listings/paginated_listings";
import { LocationPicker } from "@/app/places/location_picker";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Place } from "@/core/data/models/place";
import { locate } from "@/core/locator";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { card, type FeedProps, withParameters } from "./feed_tab_views";

/** Begins at the place of the user's profile. */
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

import { type ReactNode, useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { type OpenedPage, pushPage } from "@/app/routing/app_router";
import { useClosePage } from "@/app/routing/use_page";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { QueryAppBar } from "@/packages/zarnel_ui/query_app_bar";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import type { PlacePrediction } from "@/platform/place_autocomplete";
import { FetchingGpsData } from "./fetching_gps_data";
import { type LocationBloc, LocationLoading } from "./location_bloc";
import { PlaceSearch } from "./place_search";
import { placeAutocomplete } from "./place_service";
import { PredictionTile } from "./prediction_tile";
import { SearchProgress } from "./search_progress";

interface Options {
  bloc: LocationBloc;
  hintText: string;
  headerTile: ReactNode;
  initialValue?: string;
}

interface PlacesAutocompleteOptions extends Options {
  /** A country's code. Without one all our countries are searched. */
  country?: string;
}

export const PlacesAutocomplete = {
  show({ country, ...options }: PlacesAutocompleteOptions): OpenedPage<PlacePrediction> {
    const createSearch = () =>
      new PlaceSearch(placeAutocomplete(), options.initialValue ?? "", country);
    return pushPage<PlacePrediction>(() => (
      <Provide all={[provide(PlaceSearch, createSearch)]}>
        <PlacesAutocompletePage {...options} />
      </Provide>
    ));
  },
};

function PlacesAutocompletePage({ bloc, hintText, headerTile, initialValue = "" }: Options) {
  const search = useBloc(PlaceSearch);
  const [query, setQuery] = useState(initialValue);
  const change = (text: string) => {
    setQuery(text);
    search.search(text);
  };
  return (
    <View style={styles.page}>
      <QueryAppBar hintText={hintText} query={query} onChange={change} />
      <PlacesAutocompleteResult bloc={bloc} hasQuery={query !== ""} headerTile={headerTile} />
    </View>
  );
}

interface ResultProps extends Pick<Options, "bloc" | "headerTile"> {
  hasQuery: boolean;
}

function PlacesAutocompleteResult({ bloc, hasQuery, headerTile }: ResultProps) {
  const isLocating = useBlocState(bloc, (state) => state instanceof LocationLoading);
  const { isSearching, predictions } = useBlocState(PlaceSearch);
  const closePage = useClosePage();

  if (isLocating) return <FetchingGpsData />;
  return (
    <ScrollView keyboardShouldPersistTaps="handled">
      <SearchProgress isActive={isSearching} />
      {headerTile}
      {hasQuery &&
        predictions.map((prediction) => (
          <PredictionTile
            key={prediction.placeId}
            text={prediction.fullText}
            onTap={() => closePage(prediction)}
          />
        ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
});

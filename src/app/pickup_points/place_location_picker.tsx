import { useEffect, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { siteCountry } from "@/app/environment/site_country";
import {
  GetLocationByAddress,
  LocationBloc,
  LocationPredictionSelected,
  PlacesLoaded,
} from "@/app/places/location_bloc";
import { MyPositionButton } from "@/app/places/my_position_button";
import { PredictionTile } from "@/app/places/prediction_tile";
import { WithLocationBloc } from "@/app/places/with_location_bloc";
import type { Place } from "@/core/data/models/place";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { icons } from "@/packages/zarnel_ui/icons";
import {
  CustomTextFormField,
  type TextFieldHandle,
} from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { zarnelColorsPalette as colors, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";

interface PlaceLocationPickerProps {
  initialPlace?: Place;
  onChanged: (place: Place) => void;
}

const mostPlaces = 10;

/** Lists what it finds below itself. The owner hears of the initial place, too. */
export function PlaceLocationPicker({ initialPlace, onChanged }: PlaceLocationPickerProps) {
  const [usablePlace] = useState(() => {
    const { lat = 0, lng = 0 } = initialPlace?.coords ?? {};
    return lat !== 0 && lng !== 0 ? initialPlace : undefined;
  });
  const [text, setText] = useState(usablePlace?.regionAddress ?? "");

  const take = (place: Place) => {
    setText(place.regionAddress);
    onChanged(place);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: the container has it before anyone listens
  useEffect(() => {
    if (usablePlace) onChanged(usablePlace);
  }, []);

  return (
    <WithLocationBloc initialPlace={usablePlace} onChanged={take}>
      <AddressSearch text={text} onTextChanged={setText} />
    </WithLocationBloc>
  );
}

interface AddressSearchProps {
  text: string;
  onTextChanged: (text: string) => void;
}

function AddressSearch({ text, onTextChanged }: AddressSearchProps) {
  const bloc = useBloc(LocationBloc);
  const state = useBlocState(LocationBloc);
  const field = useRef<TextFieldHandle>(null);
  const places = state instanceof PlacesLoaded ? state.predictions.slice(0, mostPlaces) : [];

  return (
    <View>
      <CustomTextFormField
        ref={field}
        value={text}
        onChange={(next) => {
          onTextChanged(next);
          bloc.add(new GetLocationByAddress(next, siteCountry()));
        }}
        hintText={t("your_address")}
        textInputAction="done"
        prefixIcon={<ZIcon icon={icons.search} color={colors.divider} style={styles.search} />}
        suffixIcon={<MyPositionButton size={24} color={primary.main} style={styles.button} />}
      />
      {places.length > 0 && (
        <View style={styles.places}>
          {places.map((prediction) => (
            <PredictionTile
              key={prediction.placeId}
              text={prediction.fullText}
              iconColor={primary.main}
              onTap={() => {
                bloc.add(new LocationPredictionSelected(prediction));
                field.current?.blur();
              }}
            />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  search: { marginHorizontal: 12 },
  button: { width: 44, height: 44, borderRadius: 22 },
  places: { borderWidth: 1, borderTopWidth: 0, borderColor: colors.divider },
});

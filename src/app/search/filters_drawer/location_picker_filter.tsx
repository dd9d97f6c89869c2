import { StyleSheet, View } from "react-native";
import { LocationBloc } from "@/app/places/location_bloc";
import { getLocationByText } from "@/app/places/location_extraction";
import { MyPositionButton } from "@/app/places/my_position_button";
import { WithLocationBloc } from "@/app/places/with_location_bloc";
import type { Place } from "@/core/data/models/place";
import { useBloc } from "@/packages/bloc/provide";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface RowProps {
  label: string;
  value?: string;
}

interface LocationPickerFilterProps extends RowProps {
  onChanged: (place: Place) => void;
}

export function LocationPickerFilter({ onChanged, ...row }: LocationPickerFilterProps) {
  return (
    <WithLocationBloc onChanged={onChanged}>
      <LocationRow {...row} />
    </WithLocationBloc>
  );
}

function LocationRow({ label, value }: RowProps) {
  const bloc = useBloc(LocationBloc);
  return (
    <View style={styles.row}>
      <Tappable
        onPress={() => void getLocationByText(bloc, { initialValue: value })}
        style={styles.texts}
      >
        <ZText type="bodyLarge" style={styles.label}>
          {label}
        </ZText>
        {value ? <ZText type="bodySmall">{value}</ZText> : null}
      </Tappable>
      <MyPositionButton
        size={22}
        color={grey.main}
        spinnerColor={colors.secondary}
        style={styles.button}
      />
    </View>
  );
}

const { minHeight } = material.listTile;
const { size } = material.iconButton;

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center" },
  texts: {
    flex: 1,
    justifyContent: "center",
    minHeight,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  label: { color: grey.main },
  button: { width: size, height: size, borderRadius: size / 2, marginRight: 4 },
});

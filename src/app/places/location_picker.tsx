import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import type { Place } from "@/core/data/models/place";
import { useBloc } from "@/packages/bloc/provide";
import { IconInputField } from "@/packages/zarnel_ui/inputs/icon_input_field";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { LocationBloc } from "./location_bloc";
import { getLocationByText } from "./location_extraction";
import { MyPositionButton } from "./my_position_button";
import { WithLocationBloc } from "./with_location_bloc";

interface FieldProps {
  /** What the server calls the field. */
  name?: string;
  value?: string;
  isRequired?: boolean;
  /** Otherwise the field shows its error only when its form looks for errors. */
  autoValidate?: boolean;
  hasLabel?: boolean;
  hasHorizontalPadding?: boolean;
  isRestrictedToSite?: boolean;
}

interface LocationPickerProps extends FieldProps {
  onChanged: (place: Place) => void;
}

export function LocationPicker({ onChanged, ...field }: LocationPickerProps) {
  return (
    <WithLocationBloc onChanged={onChanged}>
      <LocationField {...field} />
    </WithLocationBloc>
  );
}

function LocationField({
  name,
  value = "",
  isRequired = false,
  autoValidate = false,
  hasLabel = false,
  hasHorizontalPadding = false,
  isRestrictedToSite,
}: FieldProps) {
  const bloc = useBloc(LocationBloc);
  return (
    <View style={[styles.field, hasHorizontalPadding && styles.padded]}>
      <IconInputField
        // A new place clears the error of the one before.
        key={value}
        name={name}
        value={value}
        caption={hasLabel ? t("location") : undefined}
        captionStyle={styles.caption}
        hintText={hasLabel ? undefined : t("location")}
        label={t("location")}
        style={textTheme.bodyLarge}
        isReadOnly
        onTap={() => void getLocationByText(bloc, { initialValue: value, isRestrictedToSite })}
        validator={(text) =>
          isRequired && !text.trim() ? t("required", { args: [t("location")] }) : undefined
        }
        autovalidateMode={autoValidate ? "onUserInteraction" : "disabled"}
        suffix={<MyPositionButton size={20} color={colors.white} style={styles.button} />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { paddingVertical: 4 },
  padded: { paddingHorizontal: 8 },
  caption: { color: grey[700], fontWeight: "400" },
  button: { width: 44, height: 44 },
});

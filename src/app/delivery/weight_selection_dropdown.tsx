import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import type { MeasurementOption } from "@/core/data/models/parcel";
import { icons } from "@/packages/zarnel_ui/icons";
import { Dropdown, type DropdownProps } from "@/packages/zarnel_ui/inputs/dropdown";
import { primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface WeightSelectionDropdownProps
  extends Pick<DropdownProps<MeasurementOption>, "errorText" | "validator" | "onChanged"> {
  options: readonly MeasurementOption[];
  selected: MeasurementOption | undefined;
  hintText: string;
}

export function WeightSelectionDropdown({
  options,
  selected,
  hintText,
  ...dropdown
}: WeightSelectionDropdownProps) {
  return (
    <Dropdown
      {...dropdown}
      name="weight"
      label={hintText}
      items={options}
      selected={selected}
      nameOf={labelOf}
      buildItem={drawOption}
    >
      <View style={styles.chosen}>
        <ZIcon icon={icons.weight} size={20} color={primary.main} />
        <ZText type="bodyLarge">{selected?.label ?? t("select_option")}</ZText>
      </View>
    </Dropdown>
  );
}

const labelOf = ({ label }: MeasurementOption) => label;
const drawOption = ({ label }: MeasurementOption) => <ZText type="bodyLarge">{label}</ZText>;

const styles = StyleSheet.create({
  chosen: { flexDirection: "row", alignItems: "center", gap: 8 },
});

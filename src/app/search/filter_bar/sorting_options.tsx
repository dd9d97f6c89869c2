import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import type { SortingOption } from "@/core/data/models/search_result";
import { useBloc } from "@/packages/bloc/provide";
import { icons } from "@/packages/zarnel_ui/icons";
import { Dropdown } from "@/packages/zarnel_ui/inputs/dropdown";
import { primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { SearchBloc } from "../search_bloc";
import { SortOptionUpdated } from "../search_event";
import { BorderCard } from "./border_card";

export function SortingOptions({ options }: { options: readonly SortingOption[] }) {
  const search = useBloc(SearchBloc);
  if (options.length === 0) return null;
  const selected = options.find((option) => option.selected);
  return (
    <BorderCard>
      <Dropdown
        isPlain
        label={t("sort_by")}
        items={options}
        selected={selected}
        nameOf={({ label }) => label}
        buildItem={({ label }) => <ZText type="bodyLarge">{label}</ZText>}
        onChanged={({ value }) => search.add(new SortOptionUpdated(value))}
      >
        <View style={styles.chosen}>
          <ZIcon icon={icons.sort} size={16} color={primary.main} />
          <ZText numberOfLines={1}>{selected?.label}</ZText>
        </View>
      </Dropdown>
    </BorderCard>
  );
}

const styles = StyleSheet.create({
  chosen: { flexDirection: "row", alignItems: "center", gap: 8 },
});

import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { UserCircleAvatar } from "@/app/people/user_circle_avatar";
import type { User } from "@/core/data/models/user";
import { useBloc } from "@/packages/bloc/provide";
import { ZSwitch } from "@/packages/zarnel_ui/inputs/z_switch";
import { scaledLines } from "@/packages/zarnel_ui/screen_size";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { SearchBloc } from "../search_bloc";
import { SearchWithSellerDisabled, SearchWithSellerEnabled } from "../search_event";
import { FilterCard } from "./filter_card";

interface Props {
  seller: User;
  isChosen: boolean;
}

/** A choice here limits the search to one seller. */
export function UserFilter({ seller, isChosen }: Props) {
  const search = useBloc(SearchBloc);
  const toggle = (isOn: boolean) =>
    search.add(isOn ? new SearchWithSellerEnabled() : new SearchWithSellerDisabled());
  return (
    <FilterCard title={t("search_in")}>
      <ZSwitch label={`${t("search_in")} ${seller.name}`} value={isChosen} onChanged={toggle}>
        <View style={styles.seller}>
          <UserCircleAvatar avatar={seller.avatar} radius={20} isSuperSeller={seller.superSeller} />
          <ZText type="bodyLarge" numberOfLines={scaledLines(1)} style={styles.name}>
            {seller.name}
          </ZText>
        </View>
      </ZSwitch>
    </FilterCard>
  );
}

const styles = StyleSheet.create({
  seller: { flexDirection: "row", alignItems: "center", gap: 12 },
  name: { flex: 1 },
});

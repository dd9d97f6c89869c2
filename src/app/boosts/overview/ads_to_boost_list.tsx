import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { HorizontalAdsList, useThumbnailSize } from "../selection/horizontal_ads_list";
import { Section } from "../views/section";
import { BoostAdsOverviewCubit } from "./boost_ads_overview_cubit";

export function AdsToBoostList({ onAdd }: { onAdd: () => void }) {
  const cubit = useBloc(BoostAdsOverviewCubit);
  const ads = useBlocState(cubit, (state) => state.ads);
  const size = useThumbnailSize();
  return (
    <Section title={t("boost_ads_overview.list_title")}>
      <View style={styles.row}>
        <View style={styles.ads}>
          <HorizontalAdsList listings={ads} onRemove={(ad) => cubit.removeAdFromList(ad)} />
        </View>
        <Tappable
          label={t("boost_ads.select_ads")}
          onPress={onAdd}
          style={[styles.add, { width: size, height: size }]}
        >
          <ZIcon icon={icons.add} size={14} color={grey.main} />
        </Tappable>
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: 8 },
  ads: { flexShrink: 1 },
  add: {
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 4,
    backgroundColor: grey[100],
  },
});

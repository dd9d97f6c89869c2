import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { HomeBloc } from "./home_bloc";
import { RecentlySoldAds } from "./recently_sold_ads";

export function RecentlySold() {
  const { recentlySoldAds = [], isLoaded } = useBlocState(HomeBloc);
  if (!isLoaded) return <Spinner style={styles.spinner} />;
  if (recentlySoldAds.length === 0) return null;
  return (
    <View style={styles.part}>
      <ZText role="heading" aria-level={2} type="titleSmall" style={styles.title}>
        {t("recently_sold")}
      </ZText>
      <RecentlySoldAds listings={recentlySoldAds} />
    </View>
  );
}

const styles = StyleSheet.create({
  spinner: { marginTop: 48 },
  part: { paddingTop: 16 },
  title: { marginBottom: 8, textAlign: "center", color: grey.main, fontWeight: "600" },
});

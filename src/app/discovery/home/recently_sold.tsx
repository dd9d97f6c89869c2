import { StyleSheet, View } from "react-native";
import {
  PaginatedListingsBloc,
  PaginatedListingsError,
} from "@/app/common/listings/paginated_listings_bloc";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { TextLink } from "@/packages/zarnel_ui/buttons/links";
import { useRefresh } from "@/packages/zarnel_ui/scrolling/use_refresh";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { HomeBloc } from "./home_bloc";
import { RecentlySoldAds } from "./recently_sold_ads";

/** The strip of what others have just bought, or the offer to try again. */
export function RecentlySold() {
  const { recentlySoldAds, isLoaded } = useBlocState(HomeBloc);
  if (!isLoaded) return <Spinner style={styles.spinner} />;
  if (recentlySoldAds?.length === 0) return null;
  return (
    <View style={styles.part}>
      <ZText role="heading" aria-level={2} type="titleSmall" style={styles.title}>
        {t("recently_sold")}
      </ZText>
      {recentlySoldAds ? <RecentlySoldAds listings={recentlySoldAds} /> : <TryAgain />}
    </View>
  );
}

function TryAgain() {
  const home = useBloc(HomeBloc);
  const [isTrying, tryAgain] = useRefresh(() => home.getRecentlySoldAds());

  // Who tries the feed again means the whole page.
  useBlocListener(PaginatedListingsBloc, (previous, next) => {
    const hadFailed = previous instanceof PaginatedListingsError;
    if (hadFailed && !(next instanceof PaginatedListingsError)) void tryAgain();
  });

  return (
    <View style={styles.retry}>
      {isTrying ? (
        <Spinner size={24} />
      ) : (
        <TextLink text={t("retry")} onTap={() => void tryAgain()} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  spinner: { marginTop: 48 },
  part: { paddingTop: 16 },
  title: { marginBottom: 8, textAlign: "center", color: grey.main, fontWeight: "600" },
  retry: { height: 32, justifyContent: "center" },
});

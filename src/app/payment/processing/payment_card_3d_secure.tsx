import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { isOwnSite } from "@/app/environment/site_hosts";
import { useClosePage } from "@/app/routing/use_page";
import { EmbeddedPage } from "@/packages/zarnel_ui/feedback/embedded_page";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { forbidScreenshots } from "@/platform/error_reporting";

/** The pages on which the buyer's bank asks who is paying. Closes when they lead back to one of our sites. */
export function PaymentCard3dSecure({ url }: { url: string }) {
  const closePage = useClosePage();
  useEffect(forbidScreenshots, []);

  const closeAtTheEnd = (address: string) => {
    if (address !== url && leadsBack(address)) closePage();
  };

  return (
    <View style={styles.page}>
      <ZAppBar title="" />
      <EmbeddedPage address={url} onNavigate={closeAtTheEnd} style={styles.web} />
    </View>
  );
}

function leadsBack(address: string): boolean {
  try {
    return isOwnSite(new URL(address).host);
  } catch {
    return false;
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  web: { backgroundColor: colors.background },
});

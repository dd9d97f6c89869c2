import { StyleSheet, View } from "react-native";
import { icons } from "@/packages/zarnel_ui/icons";
import { grey, primary } from "@/packages/zarnel_ui/tokens/colors";
import { usePageTitle } from "@/packages/zarnel_ui/use_page_title";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface Props {
  /** The page's name for the browser. */
  pageTitle: string;
  before?: string;
}

export function BrandAppBar({ pageTitle, before }: Props) {
  usePageTitle(pageTitle);
  return (
    <ZAppBar
      backgroundColor="transparent"
      backIconColor={grey.main}
      statusBarIcons="dark"
      title={
        <View accessible role="heading" aria-level={1} style={styles.title}>
          {before && <ZText type="titleMedium">{before}</ZText>}
          <View style={styles.brand}>
            <ZIcon icon={icons.logo} size={24} color={primary.main} />
            <ZText type="titleLarge" style={styles.name}>
              Zarnel
            </ZText>
          </View>
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  title: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "center",
    columnGap: 8,
  },
  brand: { flexDirection: "row", alignItems: "center", gap: 8 },
  name: { color: primary.main },
});

import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { AuthorizationPage } from "./authorization_page";

/** Takes the place of a mailed link's page that was loaded anew: the link's code is kept nowhere. */
export function OpenLinkAgain({ title }: { title: string }) {
  return (
    <AuthorizationPage appBar={<ZAppBar title={title} />}>
      <ZText style={styles.text}>{t("open_mailed_link_again")}</ZText>
    </AuthorizationPage>
  );
}

const styles = StyleSheet.create({
  text: { textAlign: "center" },
});

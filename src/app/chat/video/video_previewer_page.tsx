import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useClosePage } from "@/app/routing/use_page";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { usePageTitle } from "@/packages/zarnel_ui/use_page_title";
import { VideoPlayer } from "./video_player";

/** The film plays over and over. The page closes with true when it shall be sent. */
export function VideoPreviewerPage({ path }: { path: string }) {
  const closePage = useClosePage();
  usePageTitle(t("video"));
  return (
    <View style={styles.page}>
      <VideoPlayer
        address={path}
        isLooping
        onBack={() => closePage()}
        action={
          <ZarnelActionButton
            label={t("send")}
            backgroundColor={colors.secondary}
            isCompact
            onPress={() => closePage(true)}
            style={styles.send}
          />
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  send: { borderRadius: 30, paddingHorizontal: 24 },
});

/*
 * Fills a page that has nothing to list with a picture, a heading and whatever the caller puts
 * below, such as a text and a button. The title is marked as a second-level heading for screen
 * readers.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function EmptyState({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.page}>
      <ZPicture path="assets/images/boosted_ads/ad-posted.svg" width="60%" />
      <ZText role="heading" aria-level={2} type="titleMedium" style={styles.title}>
        {title}
      </ZText>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: "center", gap: 12, paddingTop: 64, paddingHorizontal: 16, paddingBottom: 24 },
  title: { marginTop: 20, color: grey[700], textAlign: "center" },
});

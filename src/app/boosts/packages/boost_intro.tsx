import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface BoostIntroProps {
  title: string;
  hasPicture?: boolean;
  children: ReactNode;
}

export function BoostIntro({ title, hasPicture = true, children }: BoostIntroProps) {
  return (
    <View style={styles.intro}>
      <View style={styles.texts}>
        <ZText role="heading" aria-level={2} type="titleLarge">
          {title}
        </ZText>
        {children}
      </View>
      {hasPicture && <ZPicture path="assets/images/boosted_ads/ad-posted.svg" width={96} />}
    </View>
  );
}

const styles = StyleSheet.create({
  intro: { flexDirection: "row", alignItems: "center", gap: 16 },
  texts: { flex: 1, gap: 8 },
});

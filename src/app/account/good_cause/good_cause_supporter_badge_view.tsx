import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { linearGradients } from "@/packages/zarnel_ui/tokens/gradients";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface Props {
  borderRadius?: number;
  onTap?: () => void;
}

export function GoodCauseSupporterBagde({ borderRadius = 0, onTap }: Props) {
  const content = (
    <>
      <View style={styles.texts}>
        <ZText type="labelLarge">{t("good_cause_supporter.vip.title")}</ZText>
        <ZText>{t("good_cause_supporter.vip.subtitle")}</ZText>
      </View>
      {onTap && <ZIcon icon={icons.forward} size={18} />}
    </>
  );
  const look = [styles.badge, linearGradients.orangePink, { borderRadius }];
  if (!onTap) return <View style={look}>{content}</View>;
  return (
    <Tappable role="link" onPress={onTap} style={look}>
      {content}
    </Tappable>
  );
}

const styles = StyleSheet.create({
  badge: { flexDirection: "row", alignItems: "center", gap: 12, padding: 16 },
  texts: { flex: 1, gap: 4 },
});

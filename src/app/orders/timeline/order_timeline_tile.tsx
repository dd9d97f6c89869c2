import type { ReactNode, Ref } from "react";
import { StyleSheet, View } from "react-native";
import { ZCard } from "@/packages/zarnel_ui/cards/z_card";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import type { TimelineTileStatus } from "./step_look";

interface OrderTimelineTileProps {
  ref?: Ref<View>;
  index: number;
  title: string;
  status: TimelineTileStatus;
  /** The line ends here, since nothing follows. */
  isLast: boolean;
  children: ReactNode;
}

/** A numbered step, on the line that joins it to the steps around it. */
export function OrderTimelineTile({
  ref,
  index,
  title,
  status,
  isLast,
  children,
}: OrderTimelineTileProps) {
  const { icon, color } = signs[status];
  return (
    <View ref={ref} tabIndex={-1} importantForAccessibility="yes" style={styles.row}>
      <View aria-hidden style={styles.rail}>
        <View style={[styles.line, index === 1 && styles.noLine]} />
        <View style={[styles.sign, { backgroundColor: color }]}>
          <ZIcon icon={icon} size={10} color={colors.white} />
        </View>
        <View style={[styles.line, isLast && styles.noLine]} />
      </View>
      <ZCard color={status === "future" ? colors.divider : colors.white} style={styles.card}>
        <ZText role="heading" aria-level={2} type="titleMedium">
          {`${index}. ${title}`}
        </ZText>
        {children}
      </ZCard>
    </View>
  );
}

const signs = {
  created: { icon: icons.clock, color: colors.secondary },
  finished: { icon: icons.check, color: colors.success },
  failed: { icon: icons.clear, color: colors.error },
  future: { icon: icons.clock, color: colors.divider },
} as const;

const styles = StyleSheet.create({
  row: { flexDirection: "row" },
  rail: { width: 36, alignItems: "center", gap: 4 },
  line: { flex: 1, width: 2, backgroundColor: grey[200] },
  noLine: { backgroundColor: "transparent" },
  sign: {
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: "center",
    justifyContent: "center",
  },
  card: { flex: 1, gap: 12, marginHorizontal: 0, marginVertical: 6, padding: 16 },
});

/*
 * Draws the two steps of a shipment side by side and marks where the order stands. A single flag
 * drives both tabs: before the voucher exists the first is active, afterwards the first is done
 * and the second active. Exactly one is therefore active at a time.
 */
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import {
  zarnelColorsPalette as colors,
  primary,
  withOpacity,
} from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** The first step brings the label, the second the parcel to the courier. */
export const HeaderTabs = ({ isVoucherCreated }: { isVoucherCreated: boolean }) => (
  <View style={styles.tabs}>
    <ShipmentInstructionTab
      number={1}
      label={t("prepare")}
      isActive={!isVoucherCreated}
      isDone={isVoucherCreated}
    />
    <ShipmentInstructionTab number={2} label={t("tracking")} isActive={isVoucherCreated} />
  </View>
);

/**
 * Being done is optional because the second step has no such state here; it is either ahead or
 * active.
 */
interface ShipmentInstructionTabProps {
  number: number;
  label: string;
  isActive: boolean;
  isDone?: boolean;
}

/**
 * The current step is also announced through aria-current, since colour alone tells a screen
 * reader nothing. A done tab is inactive as well, so it gets both the tint and the half opacity,
 * while a step still ahead gets only the tint.
 */
const ShipmentInstructionTab = ({
  number,
  label,
  isActive,
  isDone = false,
}: ShipmentInstructionTabProps) => (
  <View
    aria-current={isActive ? "step" : undefined}
    style={[styles.tab, !isActive && styles.inactive, isDone && styles.done]}
  >
    <View style={styles.circle}>
      <ZText type="labelLarge" style={styles.number}>
        {number}
      </ZText>
    </View>
    <ZText type="titleSmall">{label}</ZText>
  </View>
);

const styles = StyleSheet.create({
  tabs: { flexDirection: "row", flexWrap: "wrap" },
  // They share a row unless a label needs more than half of it.
  tab: {
    flexGrow: 1,
    minWidth: "50%",
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "center",
    columnGap: 8,
    padding: 12,
  },
  inactive: { backgroundColor: withOpacity(primary.main, 0.1) },
  done: { opacity: 0.5 },
  circle: {
    minWidth: 24,
    minHeight: 24,
    paddingHorizontal: 6,
    borderRadius: 100,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: primary.main,
  },
  number: { color: colors.white },
});

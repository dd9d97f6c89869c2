import { useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import {
  transformDoubleToFormattedString,
  transformFormattedDoubleToDouble,
} from "@/core/data/models/number_formats";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { priceInputFormatter } from "@/packages/zarnel_ui/inputs/price_input_formatter";
import { useCloseOverlay, useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { nameOfBound, TwoBounds } from "./two_bounds";

interface Props {
  title: string;
  min: number | undefined;
  max: number | undefined;
  isMinFocused: boolean;
  /** A bound that is empty or no number is undefined. */
  onApply: (min?: number, max?: number) => void;
}

const written = (bound: number | undefined) =>
  bound === undefined ? "" : transformDoubleToFormattedString(bound);

export function RangeInputModal({ title, min, max, isMinFocused, onApply }: Props) {
  const close = useCloseOverlay();
  const naming = useOverlayTitle();
  const { height } = useScreenSize();
  const [from, setFrom] = useState(written(min));
  const [to, setTo] = useState(written(max));

  const apply = () => {
    onApply(transformFormattedDoubleToDouble(from), transformFormattedDoubleToDouble(to));
    close();
  };
  const reset = () => {
    onApply();
    close();
  };
  const field = {
    keyboardType: "decimal-pad",
    inputFormatters: [priceInputFormatter],
    textInputAction: "done",
    onSubmitted: apply,
  } as const;

  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={{ maxHeight: 0.6 * height }}>
      <View style={styles.header}>
        <View style={styles.side}>
          <IconButton icon={icons.close} label={t("close")} size={26} onPress={() => close()} />
        </View>
        <ZText {...naming} type="titleSmall" style={styles.title}>
          {title}
        </ZText>
        <View style={[styles.side, styles.end]}>
          <Tappable onPress={reset} hitSlop={2} style={styles.reset}>
            <ZText type="labelLarge" style={styles.resetText}>
              {t("reset")}
            </ZText>
          </Tappable>
        </View>
      </View>
      <View style={styles.content}>
        <TwoBounds
          min={
            <CustomTextFormField
              {...field}
              label={nameOfBound(title, t("from"))}
              hintText={`${t("from")} 0`}
              value={from}
              onChange={setFrom}
              autofocus={isMinFocused}
            />
          }
          max={
            <CustomTextFormField
              {...field}
              label={nameOfBound(title, t("to"))}
              hintText={t("to")}
              value={to}
              onChange={setTo}
              autofocus={!isMinFocused}
            />
          }
        />
        <ZarnelActionButton label={t("apply_price_range")} onPress={apply} />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: "row", alignItems: "center", padding: 4 },
  side: { flexGrow: 1, minWidth: 90 },
  end: { alignItems: "flex-end" },
  title: { flexShrink: 1, textAlign: "center" },
  reset: { padding: 12, borderRadius: 4 },
  resetText: { color: primary.main },
  content: { gap: 16, padding: 16, paddingTop: 8 },
});

import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { pushPage } from "@/app/routing/app_router";
import { useClosePage } from "@/app/routing/use_page";
import type { ReviewLabel } from "@/core/data/models/reviews";
import { ReviewActionChip } from "@/packages/zarnel_ui/controls/review_action_chip";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { PointsWrapLayout } from "../points_wrap_layout";

interface PointsSelectionPageProps {
  /** Whom the review is about. */
  name: string;
  isPositive: boolean;
  maximum: number;
  offered: readonly ReviewLabel[];
  selected: readonly string[];
}

export function PointsSelectionPage({
  name,
  isPositive,
  maximum,
  offered,
  selected,
}: PointsSelectionPageProps) {
  const [chosen, setChosen] = useState(selected);
  const close = useClosePage();
  const Chip = isPositive ? ReviewActionChip.positive : ReviewActionChip.negative;
  const toggle = (value: string) => {
    if (chosen.includes(value)) setChosen(chosen.filter((each) => each !== value));
    else if (chosen.length < maximum) setChosen([...chosen, value]);
  };
  return (
    <ScreenWrapperWithBottomActionButton
      title={t(isPositive ? "select_positives" : "select_negatives")}
      backgroundColor={colors.white}
      label={t("save")}
      onPress={() => close(chosen)}
    >
      <ScrollPage>
        <View style={styles.content}>
          <ZText type="titleSmall">
            {t(isPositive ? "select_positive_points" : "select_negative_points", { args: [name] })}
          </ZText>
          <ZText>
            {t(isPositive ? "select_n_positive" : "select_n_negative", { args: [maximum] })}
            {`  ${chosen.length}/${maximum}`}
          </ZText>
          <PointsWrapLayout>
            {offered.map(({ value, label }) => (
              <Chip
                key={value}
                label={label}
                isSelected={chosen.includes(value)}
                onTap={() => toggle(value)}
              />
            ))}
          </PointsWrapLayout>
        </View>
      </ScrollPage>
    </ScreenWrapperWithBottomActionButton>
  );
}

/** Gives the values of what was chosen, or nothing when the page was left without saving. */
PointsSelectionPage.open = (props: PointsSelectionPageProps) =>
  pushPage<readonly string[]>(() => <PointsSelectionPage {...props} />).result;

const styles = StyleSheet.create({ content: { gap: 12, padding: 16 } });

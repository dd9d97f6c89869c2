import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import type { ReviewLabel } from "@/core/data/models/reviews";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ReviewChip } from "@/packages/zarnel_ui/controls/review_chip";
import { icons } from "@/packages/zarnel_ui/icons";
import { ZRatingBar } from "@/packages/zarnel_ui/inputs/z_rating_bar";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { PointsWrapLayout } from "../points_wrap_layout";
import { PointsSelectionPage } from "./points_selection_page";
import { TransactionReviewRequestFormCubit } from "./review_request_form_cubit";
import { ReviewRequestBackground } from "./written_review";

export function UserReviewForm({ otherUserName: name }: { otherUserName: string }) {
  const cubit = useBloc(TransactionReviewRequestFormCubit);
  const state = useBlocState(cubit);
  const { reviewForm, reviewOptions } = state;
  const { maxPositiveReviewsSelected, maxNegativeReviewsSelected } = state;
  return (
    <ReviewRequestBackground title={t("your_review", { args: [name] })}>
      <ZRatingBar.large
        rating={reviewForm.rating}
        onRatingUpdate={(rating) => cubit.ratingUpdated(rating)}
      />
      <PointSelectionTile
        name={name}
        isPositive
        maximum={maxPositiveReviewsSelected}
        offered={reviewOptions.positive}
        selected={reviewForm.positiveReviewOptions}
        onChanged={(values) => cubit.positiveReviewsUpdated(values)}
      />
      <PointSelectionTile
        name={name}
        isPositive={false}
        maximum={maxNegativeReviewsSelected}
        offered={reviewOptions.negative}
        selected={reviewForm.negativeReviewOptions}
        onChanged={(values) => cubit.negativeReviewsUpdated(values)}
      />
    </ReviewRequestBackground>
  );
}

interface PointSelectionTileProps {
  name: string;
  isPositive: boolean;
  maximum: number;
  offered: readonly ReviewLabel[];
  selected: readonly string[];
  onChanged: (values: readonly string[]) => void;
}

/** It waits for the points: whoever opened it before would find none to choose. */
function PointSelectionTile({ onChanged, ...selection }: PointSelectionTileProps) {
  const { name, isPositive, maximum, offered, selected } = selection;
  if (offered.length === 0) return null;
  const Chip = isPositive ? ReviewChip.positive : ReviewChip.negative;
  const choose = async () => {
    const values = await PointsSelectionPage.open(selection);
    if (values) onChanged(values);
  };
  return (
    <Tappable onPress={() => void choose()} style={styles.tile}>
      <View style={styles.content}>
        <ZText type="titleSmall">
          {t(isPositive ? "select_positive_points" : "select_negative_points", { args: [name] })}
        </ZText>
        <ZText style={styles.subtitle}>
          {t(isPositive ? "select_n_positive" : "select_n_negative", { args: [maximum] })}
        </ZText>
        {selected.length > 0 ? (
          <PointsWrapLayout>
            {offered
              .filter(({ value }) => selected.includes(value))
              .map(({ value, label }) => (
                <Chip key={value} label={label} />
              ))}
          </PointsWrapLayout>
        ) : (
          <ZText>{t("no_selection")}</ZText>
        )}
      </View>
      <ZIcon icon={icons.forward} size={14} color={grey[500]} />
    </Tappable>
  );
}

const styles = StyleSheet.create({
  tile: { flexDirection: "row", alignItems: "center", gap: 12, paddingVertical: 8 },
  content: { flex: 1, gap: 8 },
  subtitle: { color: colors.darkBlue },
});

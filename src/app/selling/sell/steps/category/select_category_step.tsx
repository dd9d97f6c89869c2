import { useLayoutEffect } from "react";
import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { AppRouter, pushPage } from "@/app/routing/app_router";
import { locate } from "@/core/locator";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { StepHeading } from "@/packages/zarnel_ui/stepper/step_heading";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { SellStepperBloc } from "../../sell_stepper_bloc";
import { SaveProductCategoryFeaturedImages } from "../../sell_stepper_event";
import { RefusalText, StepColumn } from "../step_column";
import {
  CategoryFeaturedAdsBloc,
  CategoryFeaturedAdsLoaded,
  CategoryFeaturedAdsLoading,
  GetCategoryFeaturedAds,
} from "./category_featured_ads_bloc";
import { EditCategory } from "./edit_category";
import { SelectedCategory } from "./selected_category";

/** Shows the category that was proposed, or a way to choose one. */
export function SelectCategoryStep() {
  const refusal = useBlocState(SellStepperBloc, ({ refusals }) => refusals.category);
  const isChosen = useBlocState(SellStepperBloc, ({ product }) => product.category !== undefined);
  return (
    <StepColumn>
      <StepHeading text={t("category")} />
      <ZText>{t("category_heading")}</ZText>
      {isChosen && <ZText>{t("category_step_heading")}</ZText>}
      <RefusalText message={refusal} />
      <Provide all={[provide(CategoryFeaturedAdsBloc, () => new CategoryFeaturedAdsBloc())]}>
        <Choice />
      </Provide>
      <ZText style={styles.missing}>
        {`${t("is_category_missing")} `}
        <LinkTextSpan
          text={t("let_us_know")}
          style={styles.link}
          onTap={() =>
            AppRouter.openInEmailClient(
              locate("environment").supportEmail,
              t("category_suggestion"),
            )
          }
        />
      </ZText>
    </StepColumn>
  );
}

const choose = () => pushPage(() => <EditCategory />);

function Choice() {
  const bloc = useBloc(SellStepperBloc);
  const examples = useBloc(CategoryFeaturedAdsBloc);
  const category = useBlocState(SellStepperBloc, ({ product }) => product.category);
  const images = useBlocState(SellStepperBloc, (state) => state.featureCategoryAds);
  const isLoading = useBlocState(examples, (state) => state instanceof CategoryFeaturedAdsLoading);
  const categoryId = category?.id;

  useLayoutEffect(() => {
    // A draft that is taken up again has the pictures already.
    const isNeeded = bloc.state.featureCategoryAds.length === 0;
    if (categoryId && isNeeded) examples.add(new GetCategoryFeaturedAds(categoryId));
  }, [bloc, examples, categoryId]);
  useBlocListener(examples, (_, state) => {
    if (state instanceof CategoryFeaturedAdsLoaded)
      bloc.add(new SaveProductCategoryFeaturedImages(state.images));
  });

  if (!category) return <ZarnelActionButton label={t("select_category")} onPress={choose} />;
  return (
    <SelectedCategory category={category} images={images} isLoading={isLoading} onEdit={choose} />
  );
}

const styles = StyleSheet.create({
  missing: { textAlign: "right" },
  link: { fontWeight: "600" },
});

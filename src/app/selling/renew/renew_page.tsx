import { ScrollView, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { ProductNavigationData } from "@/app/listings/product_navigation_data";
import { useClosePage, useReplacePage } from "@/app/routing/use_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Category } from "@/core/data/models/category";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { UnauthorizedFailure } from "@/packages/zarnel_api/api_exception";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { RadioGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { RadioButton } from "@/packages/zarnel_ui/inputs/radio_button";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ManageAdsBloc } from "../own_listings/manage_ads_bloc";
import {
  AdLoadedFailed,
  AdRenewed,
  ConfirmRenew,
  GetRenewalCategories,
  RenewAdBloc,
  RenewAdLoaded,
  SelectCategory,
} from "./renew_ad_bloc";
import { RetainTips } from "./retain_tips";

interface RenewPageProps {
  adId: string;
  /** Set where the listing's own page isn't below this one, which it then takes the place of. */
  fromDeepLink?: boolean;
}

/** The listing has run out. It may get a category that suits it better. */
export function RenewPage({ adId, fromDeepLink = false }: RenewPageProps) {
  return (
    <Provide
      all={[
        provide(
          RenewAdBloc,
          (read) => new RenewAdBloc(adId, read(ManageAdsBloc), read(AuthenticationBloc)),
        ),
      ]}
    >
      <RenewView adId={adId} fromDeepLink={fromDeepLink} />
    </Provide>
  );
}

function RenewView({ adId, fromDeepLink }: Required<RenewPageProps>) {
  const bloc = useBloc(RenewAdBloc);
  const state = useBlocState(bloc);
  const session = useBloc(AuthenticationBloc);
  const close = useClosePage();
  const replace = useReplacePage();
  const leaveFor = (id: string) => {
    if (fromDeepLink) replace("/product", new ProductNavigationData({ id }));
    else close();
  };
  useBlocListener(bloc, async (_, next) => {
    if (next instanceof AdRenewed) {
      ZarnelSnackbar.success(t("ad_renewed"));
      leaveFor(next.newAdId);
    } else if (next instanceof AdLoadedFailed) {
      // Whose session has ended signs in above this page, and goes on here.
      if (isForSignedIn(next) && !(await session.isSignedIn())) return;
      tellFailure(next.error);
      leaveFor(adId);
    } else if (next instanceof RenewAdLoaded && next.error) {
      tellFailure(next.error);
    }
  });
  return (
    <View style={styles.page}>
      <ZAppBar title={t("renew_ad")} />
      <ScrollView contentContainerStyle={styles.content}>
        <RetainTips />
        <ZText type="titleMedium" role="heading" aria-level={2} style={styles.heading}>
          {t("suggested_categories")}
        </ZText>
        {state instanceof RenewAdLoaded && <Choice state={state} />}
        {state instanceof AdLoadedFailed && isForSignedIn(state) && (
          <RetryBlock
            message={state.error.message}
            onRetry={() => bloc.add(new GetRenewalCategories())}
          />
        )}
      </ScrollView>
    </View>
  );
}

const isForSignedIn = ({ error }: AdLoadedFailed) => error instanceof UnauthorizedFailure;

function Choice({ state }: { state: RenewAdLoaded }) {
  const { categories, defaultCategoryId, selectedCategoryId, renewing } = state;
  const bloc = useBloc(RenewAdBloc);
  return (
    <>
      <RadioGroup label={t("suggested_categories")} style={styles.categories}>
        {categories.map((category) => (
          <RadioButton
            key={category.id}
            value={category.id}
            groupValue={selectedCategoryId}
            onChanged={(id) => bloc.add(new SelectCategory(id))}
            label={<Label category={category} isCurrent={category.id === defaultCategoryId} />}
          />
        ))}
      </RadioGroup>
      <ZarnelActionButton
        label={t("renew_ad")}
        isLoading={renewing}
        onPress={() => bloc.add(new ConfirmRenew())}
        style={styles.button}
      />
    </>
  );
}

function Label({ category, isCurrent }: { category: Category; isCurrent: boolean }) {
  const path = <ZText style={styles.path}>{category.path ?? category.name}</ZText>;
  return (
    <ZText type="titleMedium" style={styles.label}>
      {isCurrent ? (
        <>
          {`${t("keep_the_current_category")} (`}
          {path}
          {")"}
        </>
      ) : (
        path
      )}
    </ZText>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: { paddingVertical: 22 },
  heading: {
    marginTop: 20,
    marginBottom: 8,
    marginHorizontal: 20,
    fontWeight: "500",
    color: colors.darkBlue,
  },
  categories: { gap: 8, marginHorizontal: 12 },
  label: { paddingVertical: 6, fontWeight: "400" },
  path: { fontWeight: "700" },
  button: { marginTop: 20, marginHorizontal: 20 },
});

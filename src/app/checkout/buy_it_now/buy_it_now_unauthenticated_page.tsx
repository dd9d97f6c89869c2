import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { push, replace } from "@/app/routing/app_router";
import { useClosePage } from "@/app/routing/use_page";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { failureOf } from "@/packages/zarnel_api/api_exception";
import { ZarnelOutlinedButton } from "@/packages/zarnel_ui/buttons/zarnel_outlined_button";
import { ZCard } from "@/packages/zarnel_ui/cards/z_card";
import { RetryOnError } from "@/packages/zarnel_ui/feedback/retry_on_error";
import { icons } from "@/packages/zarnel_ui/icons";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { primary } from "@/packages/zarnel_ui/tokens/colors";
import { mainTheme } from "@/packages/zarnel_ui/tokens/theme";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { PaymentLogos } from "../paying/payment_logos";
import { SummaryCheckoutCard } from "../summary/summary_checkout_card";
import { BuyItNowUnauthenticatedCubit } from "./buy_it_now_unauthenticated_cubit";
import { BinMailableHowItWorks, BinMipHowItWorks } from "./how_it_works";
import { isNothingToBuy } from "./is_nothing_to_buy";
import { NotForSale } from "./not_for_sale";

export function BuyItNowUnauthenticatedPage({ productId }: { productId: string }) {
  const create = provide(
    BuyItNowUnauthenticatedCubit,
    () => new BuyItNowUnauthenticatedCubit(productId),
  );
  return (
    <Provide all={[create]}>
      <View style={styles.page}>
        <ZAppBar title={t("buy_it_now")} />
        <Body productId={productId} />
      </View>
    </Provide>
  );
}

function Body({ productId }: { productId: string }) {
  const cubit = useBloc(BuyItNowUnauthenticatedCubit);
  const state = useBlocState(cubit);
  const { isLoadingInProgress, checkoutConfig, orderCosts, error } = state;
  const { isMeeting, isBuyable, canBeHandedOver } = state;
  const close = useClosePage();
  useBlocListener(cubit, (previous, next) => {
    if (!next.error || next.error === previous.error || !isNothingToBuy(next.error)) return;
    tellFailure(next.error);
    close();
  });
  if (isLoadingInProgress) return <CentredSpinner />;
  if (!checkoutConfig || !orderCosts) {
    return (
      <RetryOnError
        message={failureOf(error).getError}
        onRetry={() => void cubit.calculateShippingCosts()}
      />
    );
  }

  const { ad, seller } = checkoutConfig;
  const loginAndPay = async () => {
    const hasSignedIn = (await push("/login").result) === true;
    if (hasSignedIn) replace("/buy_it_now", { adId: productId });
  };
  const explanation = isMeeting ? (
    <BinMipHowItWorks product={ad} seller={seller} />
  ) : (
    <BinMailableHowItWorks />
  );
  return (
    <ScrollPage>
      <View style={styles.column}>
        {isBuyable ? (
          explanation
        ) : (
          <NotForSale checkout={checkoutConfig} canBeHandedOver={canBeHandedOver} />
        )}
        <ZCard style={styles.card}>
          <ZText type="titleSmall" style={styles.invitation}>
            {t("login_to_purchase")}
          </ZText>
          <ZarnelOutlinedButton
            label={`${t("login")} / ${t("register")}`}
            borderColor={primary.main}
            isSmall
            icon={icons.protectedPayment}
            onPress={loginAndPay}
          />
        </ZCard>
        <SummaryCheckoutCard
          title={ad.title}
          imageUrl={ad.image}
          priceDetails={ad.priceDetails}
          costs={orderCosts}
          isMeeting={isMeeting}
          isBuyable={isBuyable}
          onPay={loginAndPay}
        />
        <PaymentLogos />
      </View>
    </ScrollPage>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: mainTheme.scaffoldBackgroundColor },
  column: { gap: 16, padding: 16 },
  card: { margin: 0, padding: 16, gap: 12 },
  invitation: { textAlign: "center" },
});

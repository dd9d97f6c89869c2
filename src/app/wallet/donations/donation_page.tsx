import { useEffect, useEffectEvent } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { pushPage } from "@/app/routing/app_router";
import { StaysOpen } from "@/app/routing/stays_open";
import { useClosePage } from "@/app/routing/use_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { MoneyAmount } from "@/core/data/models/money_amount";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { EditIconButton } from "@/packages/zarnel_ui/controls/edit_icon_button";
import { Divider } from "@/packages/zarnel_ui/divider";
import { RetryPage } from "@/packages/zarnel_ui/feedback/retry_page";
import { LoadingLine } from "@/packages/zarnel_ui/loading_line";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { AmountPage } from "../amount_page";
import { DoubtNotice } from "../doubt_notice";
import { DogsVoice } from "./dogs_voice";
import { DonationCreationCubit } from "./donation_creation_cubit";
import { SuccessfulDonationPage } from "./successful_donation_page";

/** `refresh` is called when the donation may have changed the wallet. */
export function DonationPage({ refresh }: { refresh: () => void }) {
  const create = provide(
    DonationCreationCubit,
    (read) => new DonationCreationCubit(read(AuthenticationBloc).state.user?.id ?? ""),
  );
  return (
    <Provide all={[create]}>
      <LoadedDonation refresh={refresh} />
    </Provide>
  );
}

function LoadedDonation({ refresh }: { refresh: () => void }) {
  const cubit = useBloc(DonationCreationCubit);
  const { donationData, loadError } = useBlocState(cubit);
  const closePage = useClosePage();
  useBlocListener(cubit, (_, next) => {
    const { donationData, successfulDonation, error } = next;
    if (error) ZarnelSnackbar.error(t(error.message));
    if (successfulDonation) {
      const charity = donationData?.charity.name ?? "";
      closePage();
      void pushPage(() => <SuccessfulDonationPage charity={charity} />).result.then(refresh);
    }
  });
  const refreshInDoubt = useEffectEvent(() => {
    if (cubit.state.doubt) refresh();
  });
  useEffect(() => () => refreshInDoubt(), []);

  if (donationData) return <Donation />;
  return (
    <View style={styles.page}>
      <ZAppBar title={t("donation.donate")} />
      {loadError ? (
        <RetryPage message={loadError.message} onRetry={() => void cubit.retry()} />
      ) : (
        <LoadingLine />
      )}
    </View>
  );
}

function Donation() {
  const cubit = useBloc(DonationCreationCubit);
  const { canDonate, donationAmount, isLoading, doubt } = useBlocState(cubit);
  return (
    <ScreenWrapperWithBottomActionButton
      title={t("donation.donate")}
      backgroundColor={zarnelColorsPalette.white}
      label={t("donation.donate")}
      isLoading={isLoading}
      isDisabled={!canDonate}
      onPress={() => void cubit.donate()}
    >
      {isLoading && <StaysOpen />}
      <ScrollPage>
        <View style={styles.amount}>
          <View style={styles.texts}>
            <ZText style={styles.bold}>{t("donation.donation_amount")}</ZText>
            <ZText type="titleLarge">{donationAmount.amountInEuroFormatted}</ZText>
          </View>
          <EditAmount />
        </View>
        <Divider />
        <DogsVoice />
      </ScrollPage>
      <DoubtNotice doubt={doubt} amount={donationAmount} />
    </ScreenWrapperWithBottomActionButton>
  );
}

function EditAmount() {
  const cubit = useBloc(DonationCreationCubit);
  const { donationData, isLoading } = useBlocState(cubit);
  const { donationMinAmount: min = MoneyAmount.zero, donationMaxAmount: max = MoneyAmount.zero } =
    donationData ?? {};
  const edit = async () => {
    const page = pushPage<MoneyAmount>(() => <DonationAmountPage min={min} max={max} />);
    const amount = await page.result;
    if (amount) void cubit.fetchDonationData(amount);
  };
  return (
    <EditIconButton
      label={`${t("edit")}: ${t("donation.donation_amount")}`}
      isDisabled={isLoading}
      onTap={() => void edit()}
    />
  );
}

function DonationAmountPage({ min, max }: { min: MoneyAmount; max: MoneyAmount }) {
  const closePage = useClosePage();
  return (
    <AmountPage
      title={t("donation.donation_amount_title")}
      question={t("donation.how_much_donation")}
      limits={{ min, max }}
      messages={{
        tooLittle: "donation.validations.less_than_min",
        tooMuch: "donation.validations.more_than_max",
      }}
      onProceed={closePage}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: zarnelColorsPalette.white },
  amount: { flexDirection: "row", alignItems: "center", gap: 16, padding: 16 },
  texts: { flex: 1, gap: 4 },
  bold: { fontWeight: "700" },
});

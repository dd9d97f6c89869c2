import { useEffect } from "react";
import { Keyboard, StyleSheet, View } from "react-native";
import { Links } from "@/app/common/help_articles";
import { t, tHtml } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { AppRouter } from "@/app/routing/app_router";
import { useClosePage } from "@/app/routing/use_page";
import { locate } from "@/core/locator";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { LoadingScreen } from "@/packages/zarnel_ui/feedback/loading_screen";
import { ZHtml } from "@/packages/zarnel_ui/html/z_html";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import { ScrollingForm } from "@/packages/zarnel_ui/inputs/scrolling_form";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { forbidScreenshots } from "@/platform/error_reporting";
import { latinOnly } from "./identity";
import { IdentityFields } from "./identity_fields";
import { PaymentProfileCreationCubit } from "./payment_profile_creation_cubit";
import {
  PaymentProfileCubit,
  PaymentProfileInitial,
  PaymentProfileLoading,
  type PaymentProfileState,
  PaymentProfileSuccess,
} from "./payment_profile_cubit";

interface Props {
  isMinimumDetailsRequired: boolean;
  /** The key of the text above the fields, where whoever opens the page has a reason to give. */
  paymentProfileTip?: string;
}

/** The page closes with true once the payment provider knows all that it has to. */
export function PaymentProfileCreationPage(props: Props) {
  useEffect(forbidScreenshots, []);
  return (
    <Provide all={[provide(PaymentProfileCubit, () => new PaymentProfileCubit())]}>
      <CurrentProfile {...props} />
    </Provide>
  );
}

function CurrentProfile(props: Props) {
  const state = useBlocState(PaymentProfileCubit);
  const closePage = useClosePage();
  const isEnough = (now: PaymentProfileState) =>
    now instanceof PaymentProfileSuccess &&
    (props.isMinimumDetailsRequired || now.paymentProfile.isComplete);

  useBlocListener(PaymentProfileCubit, (_, next) => {
    if (isEnough(next)) closePage(true);
  });

  const isLoading =
    state instanceof PaymentProfileInitial || state instanceof PaymentProfileLoading;
  if (isLoading || isEnough(state)) return <LoadingScreen />;
  const profile = state instanceof PaymentProfileSuccess ? state.paymentProfile : undefined;
  const create = provide(
    PaymentProfileCreationCubit,
    () => new PaymentProfileCreationCubit(props.isMinimumDetailsRequired, profile),
  );
  return (
    <Provide all={[create]}>
      <ProfileForm {...props} />
    </Provide>
  );
}

function ProfileForm({ isMinimumDetailsRequired, paymentProfileTip }: Props) {
  const cubit = useBloc(PaymentProfileCreationCubit);
  const {
    editablePaymentProfile: profile,
    isSubmitting,
    isValid,
    countries,
    error,
  } = useBlocState(cubit);
  const form = useForm();
  const closePage = useClosePage();

  useBlocListener(cubit, (previous, next) => {
    if (next.isSubmitting && !previous.isSubmitting) {
      Keyboard.dismiss();
      form.updateErrors({});
    }
    if (next.isCreated) closePage(true);
    if (next.error && next.error !== previous.error) {
      if (!form.showErrors(next.error.failure.errors)) tellFailure(next.error);
    }
  });

  return (
    <ScreenWrapperWithBottomActionButton
      title={t("personal_info")}
      label={t("payment_profile_update_button_label")}
      isLoading={isSubmitting}
      isDisabled={!isValid}
      isAlwaysTappable
      onPress={() => void cubit.submitProfileUpdate()}
    >
      <ScrollingForm form={form}>
        <Tip isMinimumDetailsRequired={isMinimumDetailsRequired} textKey={paymentProfileTip} />
        <IdentityFields
          profile={profile}
          countries={countries}
          isNameEnough={isMinimumDetailsRequired}
          // The tip says it first. Whoever was refused is told while typing.
          nameError={error && latinOnly}
          onChanged={(changes) => cubit.updateProfile(changes)}
        />
      </ScrollingForm>
    </ScreenWrapperWithBottomActionButton>
  );
}

interface TipProps {
  isMinimumDetailsRequired: boolean;
  textKey?: string;
}

/** Says why all this is asked. */
function Tip({ isMinimumDetailsRequired, textKey }: TipProps) {
  const usual = isMinimumDetailsRequired
    ? "name_in_latin_tip.text"
    : "payment_profile_tip_payment_request";
  const kycLink = Links.kyc(locate("environment").supportMainPage);
  return (
    <View style={styles.tip}>
      <ZHtml
        html={tHtml(textKey ?? usual, { namedArgs: { kycLink } })}
        onLinkTap={AppRouter.openInExternalWebView}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  tip: { padding: 12, borderRadius: 6, backgroundColor: zarnelColorsPalette.warningBackground },
});

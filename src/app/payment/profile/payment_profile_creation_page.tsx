import { Keyboard, StyleSheet, View } from "react-native";
import { Links } from "@/app/common/links";
import { t, tHtml } from "@/app/common/t";
import { Validator } from "@/app/common/validator";
import { AppRouter } from "@/app/routing/app_router";
import { useClosePage } from "@/app/routing/use_page";
import { locate } from "@/core/locator";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import type { TextKey } from "@/packages/localization/localization";
import { LoadingScreen } from "@/packages/zarnel_ui/feedback/loading_screen";
import { ZHtml } from "@/packages/zarnel_ui/html/z_html";
import {
  CustomTextFormField,
  type CustomTextFormFieldProps,
} from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { DateField } from "@/packages/zarnel_ui/inputs/date_field";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import { ScrollingForm } from "@/packages/zarnel_ui/inputs/scrolling_form";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { CountryField } from "./country_field";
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
  /** The key of what is said above the fields, where whoever opens the page has a reason of his own. */
  paymentProfileTip?: string;
}

/** Asks for what the payment provider has to know. Closes with true once that is known. */
export function PaymentProfileCreationPage(props: Props) {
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
    if (next.isSubmitting && !previous.isSubmitting) Keyboard.dismiss();
    if (next.isCreated && !previous.isCreated) closePage(true);
    if (next.error && next.error !== previous.error) {
      const { errors, getError } = next.error.failure;
      if (!form.showErrors(errors)) ZarnelSnackbar.error(t(getError));
    }
  });

  const isLatin = (field: TextKey) => (name: string) =>
    Validator.latinOnly(name) ? undefined : t("required_latin_only", { args: [t(field)] });
  const nameProps: Partial<CustomTextFormFieldProps> = {
    textCapitalization: "words",
    autocorrect: false,
    // The tip says it first; who was refused is told while typing.
    autovalidateMode: error ? "onUserInteraction" : "disabled",
  };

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
        <CustomTextFormField
          name="first_name"
          caption={t("payment_profile_firstname_label")}
          initialValue={profile.firstName}
          onChange={(firstName) => cubit.updateProfile({ firstName })}
          validator={isLatin("first_name")}
          autofillHints="given-name"
          textInputAction="next"
          {...nameProps}
        />
        <CustomTextFormField
          name="last_name"
          caption={t("payment_profile_lastname_label")}
          initialValue={profile.lastName}
          onChange={(lastName) => cubit.updateProfile({ lastName })}
          validator={isLatin("last_name")}
          autofillHints="family-name"
          {...nameProps}
        />
        {!isMinimumDetailsRequired && (
          <>
            <DateField
              name="birthday"
              caption={t("payment_profile_birthday_label")}
              value={profile.birthday}
              onChanged={(birthday) => cubit.updateProfile({ birthday })}
              firstDate={daysAgo(54_750)}
              lastDate={daysAgo(6_570)}
              initialDate={daysAgo(8_760)}
              beginsWithYear
            />
            <CountryField
              name="nationality"
              caption={t("payment_profile_nationality_label")}
              countries={countries}
              code={profile.nationality}
              onChanged={(nationality) => cubit.updateProfile({ nationality })}
            />
            <CountryField
              name="country_of_residence"
              caption={t("payment_profile_country_residence_label")}
              countries={countries}
              code={profile.countryOfResidence}
              onChanged={(countryOfResidence) => cubit.updateProfile({ countryOfResidence })}
            />
          </>
        )}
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

function daysAgo(days: number): Date {
  const date = new Date();
  date.setDate(date.getDate() - days);
  return date;
}

const styles = StyleSheet.create({
  tip: { padding: 12, borderRadius: 6, backgroundColor: zarnelColorsPalette.warningBackground },
});

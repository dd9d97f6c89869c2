import { useEffect } from "react";
import { Keyboard } from "react-native";
import { t } from "@/app/common/t";
import { CountryField } from "@/app/payment/profile/country_field";
import { EnsurePaymentProfileLoaded } from "@/app/payment/profile/ensure_payment_profile_loaded";
import { useClosePage } from "@/app/routing/use_page";
import { getStrongAccess } from "@/app/second_factor/get_strong_access";
import type { Country } from "@/core/data/models/country";
import type { PaymentProfile } from "@/core/data/models/payment_profile";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { isIban } from "@/packages/iban/iban";
import { addressHints } from "@/packages/zarnel_ui/inputs/address_hints";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import { ScrollingForm } from "@/packages/zarnel_ui/inputs/scrolling_form";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { forbidScreenshots } from "@/platform/error_reporting";
import { WithCountries } from "../countries/with_countries";
import { BankAccountCreationCubit } from "./bank_account_creation_cubit";

/** The page closes with the id of the new account. */
export function BankAccountCreationPage() {
  useEffect(forbidScreenshots, []);
  return (
    <EnsurePaymentProfileLoaded createProfileIfMissing>
      {(profile) => <BankAccountCreation profile={profile} />}
    </EnsurePaymentProfileLoaded>
  );
}

function BankAccountCreation({ profile }: { profile: PaymentProfile | undefined }) {
  const create = provide(BankAccountCreationCubit, () => new BankAccountCreationCubit(profile));
  return (
    <Provide all={[create]}>
      <BankAccountForm />
    </Provide>
  );
}

function BankAccountForm() {
  const cubit = useBloc(BankAccountCreationCubit);
  const { isSubmitting, canSubmit } = useBlocState(cubit);
  const form = useForm();
  const closePage = useClosePage();

  useBlocListener(cubit, (_, { newBankAccountId, saaDetails, error }) => {
    if (newBankAccountId !== undefined) {
      closePage(newBankAccountId);
      ZarnelSnackbar.success(t("add_bank_account_success"));
    }
    if (saaDetails) {
      void getStrongAccess(saaDetails).then((saa) => cubit.setSaaAndSubmitBankAccount(saa));
    }
    if (error) {
      const { errors } = error.failure;
      const { nationality } = errors;
      form.showErrors(nationality ? { country: nationality, ...errors } : errors);
      ZarnelSnackbar.error(t(error.message));
    }
  });

  const submit = () => {
    if (!form.validate()) return;
    Keyboard.dismiss();
    void cubit.submitBankAccount();
  };
  return (
    <ScreenWrapperWithBottomActionButton
      title={t("add_new_bank_account")}
      backgroundColor={zarnelColorsPalette.white}
      label={t("add_bank_account_button_label")}
      isLoading={isSubmitting}
      isDisabled={!canSubmit}
      onPress={submit}
    >
      <WithCountries>
        {(countries) => (
          <ScrollingForm form={form}>
            <Fields countries={countries} />
          </ScrollingForm>
        )}
      </WithCountries>
    </ScreenWrapperWithBottomActionButton>
  );
}

function Fields({ countries }: { countries: readonly Country[] }) {
  const cubit = useBloc(BankAccountCreationCubit);
  const { form } = useBlocState(cubit);
  return (
    <>
      <ZText role="heading" aria-level={2} type="titleMedium">
        {t("add_new_bank_account")}
      </ZText>
      <CustomTextFormField
        name="iban"
        caption={t("iban")}
        value={form.iban}
        onChange={(iban) => cubit.update({ iban })}
        validator={(iban) => (isIban(iban) ? undefined : t("invalid_iban"))}
        textCapitalization="characters"
        autocorrect={false}
      />
      <ZText role="heading" aria-level={2} type="titleMedium">
        {t("payment_profile_bank_details")}
      </ZText>
      <CustomTextFormField
        name="name"
        caption={t("payment_profile_bank_fullname")}
        value={form.name}
        onChange={(name) => cubit.update({ name })}
        autofillHints="name"
        textCapitalization="words"
      />
      <CustomTextFormField
        name="address_line_1"
        caption={t("payment_profile_addressline_1_label")}
        value={form.addressLine1 ?? ""}
        onChange={(addressLine1) => cubit.update({ addressLine1 })}
        autofillHints={addressHints.line1}
      />
      <CustomTextFormField
        name="address_line_2"
        caption={`${t("payment_profile_addressline_2_label")} (${t("optional")})`}
        value={form.addressLine2 ?? ""}
        onChange={(addressLine2) => cubit.update({ addressLine2 })}
        autofillHints={addressHints.line2}
      />
      <CustomTextFormField
        name="city"
        caption={t("payment_profile_city_label")}
        value={form.city ?? ""}
        onChange={(city) => cubit.update({ city })}
        autofillHints={addressHints.city}
      />
      <CustomTextFormField
        name="postal_code"
        caption={t("payment_profile_zip_code_label")}
        value={form.postalCode ?? ""}
        onChange={(postalCode) => cubit.update({ postalCode })}
        autofillHints="postal-code"
        keyboardType="number-pad"
      />
      <CountryField
        name="country"
        caption={t("payment_profile_country_label")}
        countries={countries}
        code={form.country}
        onChanged={(country) => cubit.update({ country })}
      />
    </>
  );
}

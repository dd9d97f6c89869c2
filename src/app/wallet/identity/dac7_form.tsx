import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { CountryField } from "@/app/payment/profile/country_field";
import type { Country } from "@/core/data/models/country";
import type { Dac7, PaymentProfile } from "@/core/data/models/payment_profile";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelBottomButton } from "@/packages/zarnel_ui/buttons/zarnel_bottom_button";
import { ZarnelCheckboxTile } from "@/packages/zarnel_ui/inputs/checkbox_tiles";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { Form, useForm } from "@/packages/zarnel_ui/inputs/form";
import { useCloseOverlay, useKeptOpen } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelBottomSheet } from "@/packages/zarnel_ui/overlays/zarnel_bottom_sheet";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { WithCountries } from "../countries/with_countries";
import { Dac7Cubit } from "./dac7_cubit";
import { ExplainDac7 } from "./explain_dac7";

/** Gives the profile with the saved details, or nothing. */
export function showDac7Form(dac7: Dac7): Promise<PaymentProfile | undefined> {
  return showZarnelModalBottomSheet<PaymentProfile>(
    () => (
      <Provide all={[provide(Dac7Cubit, () => new Dac7Cubit(dac7))]}>
        <ZarnelBottomSheet title={t("dac7.title")}>
          <WithCountries>{(countries) => <Dac7Form countries={countries} />}</WithCountries>
        </ZarnelBottomSheet>
      </Provide>
    ),
    { isScrollControlled: true },
  ).result;
}

function Dac7Form({ countries }: { countries: readonly Country[] }) {
  const cubit = useBloc(Dac7Cubit);
  const state = useBlocState(cubit);
  const form = useForm();
  const close = useCloseOverlay();
  useKeptOpen(state.isSubmitting);

  useBlocListener(cubit, (_, { error, submittedPaymentProfile: saved }) => {
    if (saved) {
      ZarnelSnackbar.success(t("dac7.saved_message"));
      close(saved);
    }
    if (error) {
      form.showErrors(error.failure.errors);
      ZarnelSnackbar.error(t(error.message));
    }
  });

  return (
    <Form form={form}>
      <View style={styles.content}>
        <ExplainDac7 />
        <CustomTextFormField
          name="tax_id_number"
          caption={t("dac7.tax_id")}
          value={state.taxIdNumber}
          onFocus={() => cubit.clearMaskedTaxIdNumber()}
          onBlur={() => cubit.restoreMaskedTaxIdNumber()}
          onChange={(taxIdNumber) => cubit.update({ taxIdNumber })}
        />
        <CustomTextFormField
          name="tax_primary_address"
          caption={t("dac7.address")}
          value={state.taxPrimaryAddress}
          onChange={(taxPrimaryAddress) => cubit.update({ taxPrimaryAddress })}
          autofillHints="street-address"
        />
        <CountryField
          name="tax_primary_address_country"
          caption={t("dac7.country")}
          countries={countries}
          code={state.taxPrimaryAddressCountry}
          onChanged={(taxPrimaryAddressCountry) => cubit.update({ taxPrimaryAddressCountry })}
        />
        <ZarnelCheckboxTile
          title={t("dac7.checkbox_text")}
          value={state.isCheckBoxSelected}
          onChanged={(isCheckBoxSelected) => cubit.update({ isCheckBoxSelected })}
        />
      </View>
      <ZarnelBottomButton
        label={t("dac7.bottom_button")}
        isLoading={state.isSubmitting}
        isDisabled={!state.canSubmitForm}
        onPress={() => form.validate() && void cubit.saveDac7Data()}
      />
    </Form>
  );
}

const styles = StyleSheet.create({ content: { gap: 16, padding: 16 } });

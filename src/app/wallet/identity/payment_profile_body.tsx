import { StyleSheet, View } from "react-native";
import { ask } from "@/app/common/dialogs";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { nameError } from "@/app/payment/profile/identity";
import { IdentityFields } from "@/app/payment/profile/identity_fields";
import { PaymentProfileCubit } from "@/app/payment/profile/payment_profile_cubit";
import { useRouteObserver } from "@/app/routing/use_page";
import type { Country } from "@/core/data/models/country";
import type { PaymentProfile } from "@/core/data/models/payment_profile";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelBottomButton } from "@/packages/zarnel_ui/buttons/zarnel_bottom_button";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { Divider } from "@/packages/zarnel_ui/divider";
import { icons } from "@/packages/zarnel_ui/icons";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import { ScrollingForm } from "@/packages/zarnel_ui/inputs/scrolling_form";
import { AboveSnackbar } from "@/packages/zarnel_ui/overlays/above_snackbar";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { WithCountries } from "../countries/with_countries";
import { Dac7Status } from "./dac7_status";
import { KycStatusLine } from "./kyc_status_line";
import { PaymentProfileEditCubit } from "./payment_profile_edit_cubit";

export function PaymentProfileBody({ profile }: { profile: PaymentProfile }) {
  const create = provide(
    PaymentProfileEditCubit,
    (read) => new PaymentProfileEditCubit(profile, read(PaymentProfileCubit)),
  );
  return (
    <Provide all={[create]}>
      <WithCountries>{(countries) => <ProfileForm countries={countries} />}</WithCountries>
    </Provide>
  );
}

function ProfileForm({ countries }: { countries: readonly Country[] }) {
  const cubit = useBloc(PaymentProfileEditCubit);
  const profiles = useBloc(PaymentProfileCubit);
  const state = useBlocState(cubit);
  const { paymentProfile, editablePaymentProfile, isSubmitting, canSubmit } = state;
  const form = useForm();
  useRouteObserver({ didPopNext: () => void profiles.refreshPaymentProfile() });

  useBlocListener(cubit, (_, { error, isUpdated }) => {
    if (isUpdated) {
      ZarnelSnackbar.success(t("payment_profile_successful_update"), { durationInMs: 5000 });
    }
    if (error) {
      form.showErrors(error.failure.errors);
      ZarnelSnackbar.error(t(error.message));
    }
  });

  const submit = async () => {
    if (!form.validate()) return;
    if (!state.shouldAskForConfirmation || (await confirmChange())) {
      await cubit.submitProfileUpdate();
    }
  };

  return (
    <View style={styles.tab}>
      <ScrollingForm form={form}>
        <View style={styles.title}>
          <ZText role="heading" aria-level={2} type="titleMedium" style={styles.titleText}>
            {t("payment_profile_personal_details")}
          </ZText>
          <ZIcon icon={icons.paymentProfile} size={20} color={primary.main} />
        </View>
        <ZarnelCard.warning text={<Tip isComplete={paymentProfile.isComplete} />} />
        <KycStatusLine profile={paymentProfile} />
        <IdentityFields
          profile={editablePaymentProfile}
          countries={countries}
          nameError={nameError}
          onChanged={(changes) => cubit.updateProfile(changes)}
        />
        {paymentProfile.dac7.required && (
          <>
            <Divider />
            <Dac7Status
              dac7={paymentProfile.dac7}
              onSaved={(saved) => profiles.updatePaymentProfile(saved)}
            />
          </>
        )}
      </ScrollingForm>
      <AboveSnackbar>
        <ZarnelBottomButton
          label={t("payment_profile_update_button_label")}
          isLoading={isSubmitting}
          isDisabled={!canSubmit}
          onPress={() => void submit()}
        />
      </AboveSnackbar>
    </View>
  );
}

function Tip({ isComplete }: { isComplete: boolean }) {
  return (
    <ZText>
      {!isComplete && `${t("billing_details_not_complete")} `}
      {`${t("name_in_latin_tip.text")} `}
      <LinkTextSpan text={t("name_in_latin_tip.link")} onTap={() => openArticle(Links.kyc)} />
    </ZText>
  );
}

const confirmChange = () =>
  ask({ title: t("kyc_outdate_warning_title"), content: t("kyc_outdate_warning") });

const styles = StyleSheet.create({
  tab: { flex: 1 },
  title: { flexDirection: "row", alignItems: "center", gap: 12 },
  titleText: { flex: 1 },
});

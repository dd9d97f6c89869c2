import { useEffect } from "react";
import { Keyboard, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { PaymentProfileCubit } from "@/app/payment/profile/payment_profile_cubit";
import { useClosePage, useOwnBack } from "@/app/routing/use_page";
import type { Country } from "@/core/data/models/country";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelBottomButton } from "@/packages/zarnel_ui/buttons/zarnel_bottom_button";
import { Form, useForm } from "@/packages/zarnel_ui/inputs/form";
import { AboveSnackbar } from "@/packages/zarnel_ui/overlays/above_snackbar";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { HorizontalStepper } from "@/packages/zarnel_ui/stepper/horizontal_stepper";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { forbidScreenshots } from "@/platform/error_reporting";
import { WithCountries } from "../countries/with_countries";
import { KycSubmissionCubit, kycSteps } from "./kyc_submission_cubit";
import { KycSubmissionStep } from "./kyc_submission_step";
import { PaymentProfileStep } from "./payment_profile_step";

/** Whoever is to be paid out proves here who they are. */
export function KYCPage() {
  useEffect(forbidScreenshots, []);
  const create = provide(
    KycSubmissionCubit,
    (read) => new KycSubmissionCubit(read(PaymentProfileCubit)),
  );
  return (
    <View style={styles.page}>
      <ZAppBar title={t("kyc_title")} />
      <Provide all={[create]}>
        <WithCountries>{(countries) => <Steps countries={countries} />}</WithCountries>
      </Provide>
    </View>
  );
}

function Steps({ countries }: { countries: readonly Country[] }) {
  const cubit = useBloc(KycSubmissionCubit);
  const { step, isSubmitting, canSubmitKyc } = useBlocState(cubit);
  const form = useForm();
  const closePage = useClosePage();
  const isAtDocuments = step === "kycForm";
  useOwnBack(() => {
    if (isAtDocuments) cubit.goToStep("paymentProfile");
    else if (!isSubmitting) closePage();
  });

  useBlocListener(cubit, (_, { error, isSubmitted }) => {
    if (isSubmitted) {
      ZarnelSnackbar.success(t("kyc_submitted"));
      closePage();
    }
    if (error && !form.showErrors(error.failure.errors)) {
      ZarnelSnackbar.error(t(error.message));
    }
  });

  const submit = () => {
    if (isSubmitting || !form.validate()) return;
    Keyboard.dismiss();
    void cubit.submit();
  };

  return (
    <Form form={form}>
      <HorizontalStepper
        currentStep={kycSteps.indexOf(step)}
        onStepTapped={(index) => cubit.goToStep(kycSteps[index] ?? step)}
        contentStyle={styles.content}
        steps={[
          {
            label: t("payment_profile_personal_details"),
            state: "indexed",
            content: <PaymentProfileStep countries={countries} />,
          },
          {
            label: t("choose_document_type"),
            state: "indexed",
            content: <KycSubmissionStep />,
          },
        ]}
      >
        <AboveSnackbar>
          <ZarnelBottomButton
            label={t(isAtDocuments ? "submit" : "continue")}
            isLoading={isSubmitting}
            isDisabled={isAtDocuments && !canSubmitKyc}
            onPress={submit}
          />
        </AboveSnackbar>
      </HorizontalStepper>
    </Form>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: zarnelColorsPalette.white },
  content: { gap: 16, padding: 16 },
});

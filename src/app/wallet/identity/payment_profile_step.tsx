import { t } from "@/app/common/t";
import { IdentityFields } from "@/app/payment/profile/identity_fields";
import type { Country } from "@/core/data/models/country";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { KycSubmissionCubit } from "./kyc_submission_cubit";

/** The first step asks for the names as the documents say them. The server judges them. */
export function PaymentProfileStep({ countries }: { countries: readonly Country[] }) {
  const cubit = useBloc(KycSubmissionCubit);
  const profile = useBlocState(cubit, (state) => state.editablePaymentProfile);
  return (
    <>
      <ZarnelCard.warning text={t("name_in_latin_tip.text")} />
      <IdentityFields
        profile={profile}
        countries={countries}
        onChanged={(changes) => cubit.updateProfile(changes)}
      />
    </>
  );
}

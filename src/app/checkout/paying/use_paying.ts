import { tellFailure } from "@/app/common/tell_failure";
import { getStrongAccess } from "@/app/second_factor/get_strong_access";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import type { FormHandle } from "@/packages/zarnel_ui/inputs/form";
import type { AnyPayingCubit } from "./paying_cubit";
import type { PayingState } from "./paying_state";

/** Tells what is wrong, leads to the field that is meant, and lets the buyer prove who is paying. */
export function usePaying(cubit: AnyPayingCubit, form: FormHandle): void {
  useBlocListener(cubit, (previous: PayingState, { error, errors, saaDetails }: PayingState) => {
    if (error && error !== previous.error) tellFailure(error);
    if (errors) form.showErrors(errors, Object.keys(errors)[0]);
    if (saaDetails) {
      void getStrongAccess(saaDetails).then((token) => cubit.setSaaAndPay(token));
    }
  });
}

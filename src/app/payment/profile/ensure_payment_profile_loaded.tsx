import type { ReactNode } from "react";
import { FailedPage } from "@/app/common/failed_page";
import { push, pushPage } from "@/app/routing/app_router";
import { useClosePage } from "@/app/routing/use_page";
import type { PaymentProfile } from "@/core/data/models/payment_profile";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { LoadingScreen } from "@/packages/zarnel_ui/feedback/loading_screen";
import {
  PaymentProfileCubit,
  PaymentProfileFailure,
  PaymentProfileNotFoundFailure,
  type PaymentProfileState,
  PaymentProfileSuccess,
} from "./payment_profile_cubit";
import { PaymentProfileWalkthrough } from "./payment_profile_walkthrough";

interface EnsurePaymentProfileLoadedProps {
  /** People without a profile make one first, or leave the page. */
  createProfileIfMissing?: boolean;
  /** Whoever is to be paid has to tell more than a name. */
  requireCompleteProfile?: boolean;
  /** Whoever makes a profile reads first how protected payments work. */
  showWalkthrough?: boolean;
  /** Gets undefined where people may do without a profile and have none. */
  children: (profile: PaymentProfile | undefined) => ReactNode;
}

/**
 * Stands around a page that moves money or goods, which needs the person's payment profile. Inside it,
 * `PaymentProfileCubit` can be read as well.
 */
export function EnsurePaymentProfileLoaded(props: EnsurePaymentProfileLoadedProps) {
  return (
    <Provide all={[provide(PaymentProfileCubit, () => new PaymentProfileCubit())]}>
      <Gate {...props} />
    </Provide>
  );
}

function Gate(props: EnsurePaymentProfileLoadedProps) {
  const { createProfileIfMissing = false, requireCompleteProfile = false, showWalkthrough } = props;
  const cubit = useBloc(PaymentProfileCubit);
  const state = useBlocState(cubit);
  const closePage = useClosePage();

  const isToBeCreated = (now: PaymentProfileState) =>
    now instanceof PaymentProfileSuccess
      ? requireCompleteProfile && !now.paymentProfile.isComplete
      : now instanceof PaymentProfileNotFoundFailure && createProfileIfMissing;

  const createOrUpdate = async () => {
    const isReady =
      !showWalkthrough || (await pushPage(() => <PaymentProfileWalkthrough />).result) === true;
    if (cubit.isClosed) return;
    const isMinimumDetailsRequired = !requireCompleteProfile;
    const isCreated =
      isReady && (await push("/payment_profile_creation", { isMinimumDetailsRequired }).result);
    if (cubit.isClosed) return;
    if (isCreated === true) void cubit.fetchPaymentProfile();
    else closePage();
  };

  useBlocListener(cubit, (_, next) => {
    if (isToBeCreated(next)) void createOrUpdate();
  });

  if (state instanceof PaymentProfileFailure) {
    return <FailedPage message={state.error} onRetry={() => void cubit.fetchPaymentProfile()} />;
  }
  // Behind the pages that make a profile there is nothing to see yet.
  if (isToBeCreated(state)) return null;
  if (state instanceof PaymentProfileSuccess) return props.children(state.paymentProfile);
  if (state instanceof PaymentProfileNotFoundFailure) return props.children(undefined);
  return <LoadingScreen />;
}

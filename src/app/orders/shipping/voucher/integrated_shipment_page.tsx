import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { siteCountry } from "@/app/environment/site_country";
import { EnsurePaymentProfileLoaded } from "@/app/payment/profile/ensure_payment_profile_loaded";
import { StaysOpen } from "@/app/routing/stays_open";
import { useClosePage } from "@/app/routing/use_page";
import type { Order } from "@/core/data/models/order";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { CloseKeyboardOnUnfocus } from "@/packages/zarnel_ui/close_keyboard_on_unfocus";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import { ScrollingForm } from "@/packages/zarnel_ui/inputs/scrolling_form";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { IntegratedShippingInstructionsPage } from "../instructions/integrated_shipping_instructions_page";
import { HeaderTabs } from "./header_tabs";
import { IntegratedShipmentCubit } from "./integrated_shipment_cubit";
import { PrepareShipmentView } from "./prepare_shipment_view";

export function IntegratedShipmentPage({ order }: { order: Order }) {
  const create = provide(
    IntegratedShipmentCubit,
    () => new IntegratedShipmentCubit(order, siteCountry()),
  );
  return (
    <EnsurePaymentProfileLoaded createProfileIfMissing>
      {() => (
        <Provide all={[create]}>
          <CloseKeyboardOnUnfocus>
            <IntegratedShipmentView />
          </CloseKeyboardOnUnfocus>
        </Provide>
      )}
    </EnsurePaymentProfileLoaded>
  );
}

function IntegratedShipmentView() {
  const cubit = useBloc(IntegratedShipmentCubit);
  const state = useBlocState(cubit);
  const { order, issueVoucherCreateResults, isSubmiting, isVoucherCreated, hasErrors } = state;
  const close = useClosePage();
  const form = useForm();
  useBlocListener(cubit, (_, next) => {
    const { error, errors, scrollToErrors, hasInitializationError } = next;
    if (error) ZarnelSnackbar.error(t(error.message));
    if (hasInitializationError) close();
    if (scrollToErrors) form.showErrors(errors, Object.keys(errors)[0]);
  });

  if (!isVoucherCreated && !issueVoucherCreateResults) {
    return (
      <View style={styles.page}>
        <ZAppBar title={t("order_ship_parcel")} />
        <CentredSpinner />
      </View>
    );
  }
  const button = isVoucherCreated
    ? { label: t("ok_clear"), onPress: () => close() }
    : {
        label: t("create_shipping_label"),
        isLoading: isSubmiting,
        isDisabled: hasErrors,
        // Whoever taps once more is led to what is still wrong.
        isAlwaysTappable: !isSubmiting,
        onPress: () => void cubit.issueVoucher(),
      };
  return (
    <ScreenWrapperWithBottomActionButton
      title={t("order_ship_parcel")}
      backgroundColor={colors.white}
      {...button}
    >
      {isSubmiting && <StaysOpen />}
      <HeaderTabs isVoucherCreated={isVoucherCreated} />
      {issueVoucherCreateResults && !isVoucherCreated ? (
        <ScrollingForm form={form}>
          <PrepareShipmentView form={issueVoucherCreateResults} />
        </ScrollingForm>
      ) : (
        <IntegratedShippingInstructionsPage orderId={order.id} />
      )}
    </ScreenWrapperWithBottomActionButton>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });

import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { CourierDropdown } from "@/app/delivery/courier_dropdown";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ShipmentRequestPendingCubit } from "./shipment_request_pending_cubit";

/** Also asks who carries the parcel, where that wasn't agreed on. */
export function AddTrackingNumber({ withCouriers = false }: { withCouriers?: boolean }) {
  return (
    <View style={styles.box}>
      <ZText role="heading" aria-level={2} type="titleLarge">
        {t("tracking_number")}
      </ZText>
      <ZText>{t("enter_tracking_number")}</ZText>
      {withCouriers && <CourierChoice />}
      <TrackingNumberField />
    </View>
  );
}

function CourierChoice() {
  const cubit = useBloc(ShipmentRequestPendingCubit);
  const state = useBlocState(cubit);
  const { courier, availableCouriers, isLoadingAvailableCouriers, couriersFailure } = state;
  if (isLoadingAvailableCouriers) return <Spinner />;
  if (couriersFailure) {
    return (
      <RetryBlock
        message={couriersFailure.getError}
        onRetry={() => void cubit.getAvailableCouriers()}
      />
    );
  }
  return (
    <CourierDropdown
      caption={t("courier")}
      couriers={availableCouriers}
      selected={courier}
      onChanged={(chosen) => cubit.updateCourier(chosen)}
    />
  );
}

export function TrackingNumberField() {
  const cubit = useBloc(ShipmentRequestPendingCubit);
  const { trackingNumber } = useBlocState(cubit);
  return (
    <CustomTextFormField
      caption={t("tracking_number_bilingual")}
      value={trackingNumber}
      onChange={(text) => cubit.updateTrackingNumber(text)}
      autocorrect={false}
      autofillHints="off"
    />
  );
}

const styles = StyleSheet.create({
  box: { gap: 12, padding: 16, borderRadius: 6, backgroundColor: colors.white },
});

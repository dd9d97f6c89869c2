import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { BoxNowSelectBox } from "@/app/pickup_points/box_now_select_box_view";
import { SpeedyOfficeSelection } from "@/app/pickup_points/speedy_office_selection_view";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { AcceptPaymentCubit } from "./accept_payment_cubit";

export function PaymentSelectPickupLocationStep() {
  const cubit = useBloc(AcceptPaymentCubit);
  const { order, selectedBox, selectedOffice } = useBlocState(cubit);
  const isSpeedy = order.courier?.isSpeedy;
  return (
    <View style={styles.step}>
      <ZText role="heading" aria-level={2} type="titleMedium">
        {t(isSpeedy ? "speedy_office_selection.select_office" : "select_locker_for_pickup")}
      </ZText>
      {isSpeedy ? (
        <SpeedyOfficeSelection
          selectedOffice={selectedOffice}
          parcelWeight={order.parcelDetails?.weight ?? 1}
          onSelected={(office) => cubit.selectSpeedyOffice(office)}
        />
      ) : (
        <BoxNowSelectBox
          selectedBox={selectedBox}
          onSelected={(box) => cubit.selectBoxNowBox(box)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ step: { gap: 16 } });

import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { AddressFields } from "@/app/delivery/address_fields";
import { PersonFields } from "@/app/delivery/person_fields";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { icons } from "@/packages/zarnel_ui/icons";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { AcceptPaymentCubit } from "./accept_payment_cubit";

export function PaymentShippingAddressStep() {
  const cubit = useBloc(AcceptPaymentCubit);
  const details = useBlocState(cubit, (state) => state.shipmentDetails);
  const email = useBlocState(AuthenticationBloc, ({ user }) => user?.email);
  return (
    <View style={styles.fields}>
      <ZText role="heading" aria-level={2} type="titleMedium">
        {t("delivery_address")}
      </ZText>
      <PersonFields
        names={["name", "surname"]}
        details={details}
        onChanged={cubit.updateShipmentDetails}
      >
        <AddressFields details={details} onChanged={cubit.updateShipmentDetails} />
      </PersonFields>
      <CustomTextFormField
        caption="Email"
        initialValue={email}
        isEnabled={false}
        isReadOnly
        prefixIcon={<ZIcon icon={icons.email} size={20} color={grey[500]} style={styles.icon} />}
        helperText={t("email_will_be_used_for_shipment_updates")}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  fields: { gap: 16 },
  icon: { marginHorizontal: 12 },
});

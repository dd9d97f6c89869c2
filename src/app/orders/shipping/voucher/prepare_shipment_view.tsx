import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { AddressFields } from "@/app/delivery/address_fields";
import { PersonFields } from "@/app/delivery/person_fields";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { IssueVoucherCreate } from "@/core/data/models/voucher";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { Divider } from "@/packages/zarnel_ui/divider";
import { icons } from "@/packages/zarnel_ui/icons";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { DropOffPointSelection } from "./drop_off_point_selection";
import { IntegratedShipmentCubit } from "./integrated_shipment_cubit";
import { SelectCompartmentSize } from "./select_compartment_size";

export function PrepareShipmentView({ form }: { form: IssueVoucherCreate }) {
  const isGtCourier = useBlocState(IntegratedShipmentCubit, (state) => state.isGtCourier);
  return (
    <>
      {isGtCourier && <DropOffPointSelection />}
      {form.formFields.compartmentSize.required && <SelectCompartmentSize form={form} />}
      <Divider />
      <ReturnShipmentDetails />
    </>
  );
}

/** The parcel comes back to this address. */
function ReturnShipmentDetails() {
  const cubit = useBloc(IntegratedShipmentCubit);
  const email = useBlocState(AuthenticationBloc, ({ user }) => user?.email);
  // Each field keeps its own text from here on.
  const { sender } = cubit.state;
  return (
    <View style={styles.fields}>
      <ZText role="heading" aria-level={2} type="titleMedium">
        {t("return_address")}
      </ZText>
      <PersonFields names={["name", "surname"]} details={sender} onChanged={cubit.updateSender}>
        <AddressFields details={sender} onChanged={cubit.updateSender} />
      </PersonFields>
      <View>
        <CustomTextFormField
          caption="Email"
          value={email}
          isEnabled={false}
          isReadOnly
          prefixIcon={<ZIcon icon={icons.email} size={16} color={grey[500]} style={styles.icon} />}
        />
        <ZText type="bodySmall" style={styles.hint}>
          {t("email_will_be_used_for_shipment_updates")}
        </ZText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  fields: { gap: 16 },
  icon: { marginHorizontal: 12 },
  hint: { marginTop: 4, color: grey[700] },
});

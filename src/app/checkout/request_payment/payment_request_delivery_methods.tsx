import { useRef } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { CardSection } from "@/packages/zarnel_ui/cards/card_section";
import { RadioGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { useFormField } from "@/packages/zarnel_ui/inputs/form";
import { RadioButton } from "@/packages/zarnel_ui/inputs/radio_button";
import { useTiedError } from "@/packages/zarnel_ui/inputs/use_tied_error";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";
import {
  BoxNowShipment,
  GenikiTaxydromikiShipment,
  ManualShipment,
  MipShipment,
  ParcelWeightSelection,
} from "./courier_details";
import { type DeliveryOption, deliveryOptions, optionsWith } from "./delivery_options";
import { PaymentRequestCreateCubit } from "./payment_request_create_cubit";

export function PaymentRequestDeliveryMethods() {
  const cubit = useBloc(PaymentRequestCreateCubit);
  const { paymentRequestCreate, deliveryMethod } = useBlocState(cubit);
  const view = useRef<View>(null);
  const field = useFormField({
    name: "delivery_method",
    value: deliveryMethod,
    view: () => view.current,
  });
  const tied = useTiedError(field.error);
  const couriers = paymentRequestCreate?.formFields.couriers ?? [];
  const options = optionsWith(couriers);
  const choose = (option: DeliveryOption) => {
    cubit.updateDeliveryMethod(option);
    field.changed();
  };
  return (
    <CardSection title={t("select_delivery_method")}>
      <RadioGroup
        {...tied.field}
        ref={view}
        label={t("select_delivery_method")}
        style={styles.options}
      >
        {options.map((option) => (
          <View key={option} style={styles.option}>
            <RadioButton
              value={option}
              groupValue={deliveryMethod}
              onChanged={choose}
              isFullWidth
              label={
                <View style={styles.label}>
                  <ZText type="bodyLarge" style={styles.name}>
                    {t(deliveryOptions[option].label)}
                  </ZText>
                  <ZPicture path={deliveryOptions[option].icon} width={40} />
                </View>
              }
            />
            {option === deliveryMethod && (
              <View style={styles.details}>
                <Details option={option} />
              </View>
            )}
          </View>
        ))}
        {field.error && (
          <ZText {...tied.text} role="alert" style={styles.error}>
            {field.error}
          </ZText>
        )}
      </RadioGroup>
    </CardSection>
  );
}

function Details({ option }: { option: DeliveryOption }) {
  const courier = useBlocState(PaymentRequestCreateCubit, (state) => state.courier);
  if (option === "meetInPerson") return <MipShipment />;
  if (!courier) return null;
  if (option === "boxNow") return <BoxNowShipment courier={courier} />;
  if (option === "speedy") return <ParcelWeightSelection courier={courier} />;
  if (option === "genikiTaxydromiki") return <GenikiTaxydromikiShipment courier={courier} />;
  return <ManualShipment key={courier.slug} courier={courier} />;
}

const styles = StyleSheet.create({
  options: { padding: 8 },
  option: { paddingVertical: 4 },
  label: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 12 },
  name: { flexShrink: 1 },
  details: { padding: 12 },
  error: { paddingHorizontal: 12, color: colors.error },
});

import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import type { ShipmentDetails } from "@/core/data/models/shipment_details";
import type { Update } from "@/packages/record/record";
import { addressHints } from "@/packages/zarnel_ui/inputs/address_hints";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { DropdownCountryPicker } from "./dropdown_country_picker";

export interface ShipmentFieldsProps {
  details: ShipmentDetails;
  onChanged: Update<typeof ShipmentDetails>;
}

export function AddressFields({ details, onChanged }: ShipmentFieldsProps) {
  return (
    <View style={styles.fields}>
      <CustomTextFormField
        name="address_line_1"
        caption={t("payment_profile_addressline_1_label")}
        initialValue={details.addressLine1}
        onChange={(addressLine1) => onChanged({ addressLine1 })}
        autofillHints={addressHints.line1}
        textInputAction="next"
      />
      <CustomTextFormField
        name="address_line_2"
        caption={`${t("payment_profile_addressline_2_label")} (${t("optional")})`}
        initialValue={details.addressLine2}
        onChange={(addressLine2) => onChanged({ addressLine2 })}
        autofillHints={addressHints.line2}
        textInputAction="next"
      />
      <CustomTextFormField
        name="city"
        caption={t("payment_profile_city_label")}
        initialValue={details.city}
        onChange={(city) => onChanged({ city })}
        autofillHints={addressHints.city}
        textInputAction="next"
      />
      <CustomTextFormField
        name="postal_code"
        caption={t("payment_profile_zip_code_label")}
        initialValue={details.postalCode}
        onChange={(postalCode) => onChanged({ postalCode })}
        autofillHints="postal-code"
        keyboardType="number-pad"
        textInputAction="next"
      />
      <DropdownCountryPicker onChanged={(country) => onChanged({ country })} />
    </View>
  );
}

const styles = StyleSheet.create({ fields: { gap: 16 } });

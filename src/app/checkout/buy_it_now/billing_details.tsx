import { StyleSheet, View } from "react-native";
import type { ShipmentFieldsProps } from "@/app/common/inputs/address_fields";
import { ZPhoneField } from "@/app/common/inputs/z_phone_field";
import { t } from "@/app/common/t";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";

interface Props extends ShipmentFieldsProps {
  /** Couriers call; a seller whom one meets writes. */
  hasPhone: boolean;
}

/** Who buys. */
export function BillingDetails({ details, onChanged, hasPhone }: Props) {
  return (
    <View style={styles.fields}>
      <CustomTextFormField
        name="first_name"
        caption={t("payment_profile_firstname_label")}
        initialValue={details.firstName}
        onChange={(firstName) => onChanged({ firstName })}
        autofillHints="given-name"
        textCapitalization="words"
        textInputAction="next"
      />
      <CustomTextFormField
        name="last_name"
        caption={t("payment_profile_lastname_label")}
        initialValue={details.lastName}
        onChange={(lastName) => onChanged({ lastName })}
        autofillHints="family-name"
        textCapitalization="words"
        textInputAction="next"
      />
      {hasPhone && (
        <ZPhoneField
          name="phone"
          initialValue={details.phone}
          onChange={(phone) => onChanged({ phone })}
          autovalidateMode="onUserInteraction"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ fields: { gap: 16 } });

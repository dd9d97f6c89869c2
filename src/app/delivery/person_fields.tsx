import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { ZPhoneField } from "@/app/common/inputs/z_phone_field";
import { t } from "@/app/common/t";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import type { ShipmentFieldsProps } from "./address_fields";

/** The server calls the names one way in some forms and another way in others. */
const captions = {
  first_name: "payment_profile_firstname_label",
  last_name: "payment_profile_lastname_label",
  name: "name",
  surname: "surname",
} as const;

interface Props extends ShipmentFieldsProps {
  names?: readonly [first: keyof typeof captions, last: keyof typeof captions];
  hasPhone?: boolean;
  /** Shown between the names and the phone number. */
  children?: ReactNode;
}

export function PersonFields({
  details,
  onChanged,
  names: [first, last] = ["first_name", "last_name"],
  hasPhone = true,
  children,
}: Props) {
  return (
    <View style={styles.fields}>
      <CustomTextFormField
        name={first}
        caption={t(captions[first])}
        initialValue={details.firstName}
        onChange={(firstName) => onChanged({ firstName })}
        autofillHints="given-name"
        textCapitalization="words"
        textInputAction="next"
      />
      <CustomTextFormField
        name={last}
        caption={t(captions[last])}
        initialValue={details.lastName}
        onChange={(lastName) => onChanged({ lastName })}
        autofillHints="family-name"
        textCapitalization="words"
        textInputAction="next"
      />
      {children}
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

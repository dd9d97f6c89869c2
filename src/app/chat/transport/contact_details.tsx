import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { CardSection } from "@/packages/zarnel_ui/cards/card_section";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { TransportationRequestBloc } from "./transportation_request_bloc";
import { FirstNameUpdated, LastNameUpdated, PhoneUpdated } from "./transportation_request_event";

export function ContactDetails() {
  const bloc = useBloc(TransportationRequestBloc);
  const { form, email, error, isFormSubmitted } = useBlocState(TransportationRequestBloc);
  const isEnabled = !isFormSubmitted;
  return (
    <CardSection title={t("transportation_request_form_fields.contact_details")}>
      <View style={styles.fields}>
        <ZText type="bodySmall" style={styles.note}>
          {t("transportation_request_form_fields.contact_details_protection")}
        </ZText>
        <CustomTextFormField
          caption={t("transportation_request_form_fields.first_name")}
          value={form.firstName ?? ""}
          errorText={error?.getValidationError("first_name")}
          autofillHints="given-name"
          isEnabled={isEnabled}
          onChange={(text) => bloc.add(new FirstNameUpdated(text))}
        />
        <CustomTextFormField
          caption={t("transportation_request_form_fields.last_name")}
          value={form.lastName ?? ""}
          errorText={error?.getValidationError("last_name")}
          autofillHints="family-name"
          isEnabled={isEnabled}
          onChange={(text) => bloc.add(new LastNameUpdated(text))}
        />
        <CustomTextFormField
          caption={t("transportation_request_form_fields.email")}
          value={email}
          isEnabled={false}
          isReadOnly
        />
        <CustomTextFormField
          caption={t("transportation_request_form_fields.phone_number")}
          value={form.phone ?? ""}
          errorText={error?.getValidationError("phone")}
          keyboardType="phone-pad"
          autofillHints="tel"
          isEnabled={isEnabled}
          onChange={(text) => bloc.add(new PhoneUpdated(text))}
        />
      </View>
    </CardSection>
  );
}

const styles = StyleSheet.create({
  fields: { gap: 16, padding: 16 },
  note: { color: grey[700] },
});

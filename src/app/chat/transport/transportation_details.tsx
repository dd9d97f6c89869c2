import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { CardSection } from "@/packages/zarnel_ui/cards/card_section";
import { ZarnelCheckboxTile } from "@/packages/zarnel_ui/inputs/checkbox_tiles";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { digitsOnly } from "@/packages/zarnel_ui/inputs/edit_value";
import { StepperTextField } from "@/packages/zarnel_ui/stepper/stepper_text_field";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { TransportationRequestBloc } from "./transportation_request_bloc";
import {
  CommentUpdated,
  ConfirmDetailsUpdated,
  DeliveryPostalCodeUpdated,
  HeightUpdated,
  LengthUpdated,
  PickupPostalCodeUpdated,
  TransportationRequestSubmitted,
  WidthUpdated,
} from "./transportation_request_event";

const measures = [
  ["length", LengthUpdated],
  ["width", WidthUpdated],
  ["height", HeightUpdated],
] as const;

const postalCodes = [
  ["pickupPostalCode", "pickup_postal_code", PickupPostalCodeUpdated],
  ["deliveryPostalCode", "delivery_postal_code", DeliveryPostalCodeUpdated],
] as const;

export function TransportationDetails({ conversationId }: { conversationId: string }) {
  const bloc = useBloc(TransportationRequestBloc);
  const { form, error, isFormSubmitted } = useBlocState(TransportationRequestBloc);
  const isEnabled = !isFormSubmitted;
  return (
    <CardSection title={t("transportation_request_form_fields.details")}>
      <View style={styles.fields}>
        {measures.map(([name, Updated]) => (
          <CustomTextFormField
            key={name}
            caption={t(`transportation_request_form_fields.${name}`)}
            // The field keeps what is typed: cleared, it is empty and not "0".
            initialValue={form[name]?.toString()}
            errorText={error?.getValidationError(name)}
            keyboardType="number-pad"
            inputFormatters={[digitsOnly]}
            isEnabled={isEnabled}
            onChange={(text) => bloc.add(new Updated(text))}
          />
        ))}
        {postalCodes.map(([field, name, Updated]) => (
          <CustomTextFormField
            key={name}
            caption={t(`transportation_request_form_fields.${name}`)}
            value={form[field] ?? ""}
            errorText={error?.getValidationError(name)}
            keyboardType="number-pad"
            autofillHints="postal-code"
            isEnabled={isEnabled}
            onChange={(text) => bloc.add(new Updated(text))}
          />
        ))}
        <StepperTextField
          label={t("transportation_request_form_fields.optional_comments")}
          value={form.comment ?? ""}
          minLines={4}
          maxLines={6}
          maxLength={10_000}
          isEnabled={isEnabled}
          onChange={(text) => bloc.add(new CommentUpdated(text))}
        />
        <SubmitTransportationRequest conversationId={conversationId} />
      </View>
    </CardSection>
  );
}

function SubmitTransportationRequest({ conversationId }: { conversationId: string }) {
  const bloc = useBloc(TransportationRequestBloc);
  const { form, isFormSubmitted, isSubmittingInProgress, canSubmitForm } =
    useBlocState(TransportationRequestBloc);
  return (
    <>
      <ZarnelCheckboxTile
        value={form.confirmDetails}
        title={t("confirm_correct_details")}
        titleStyle={textTheme.labelLarge}
        onChanged={
          isFormSubmitted
            ? undefined
            : (isConfirmed) => bloc.add(new ConfirmDetailsUpdated(isConfirmed))
        }
      />
      <ZarnelActionButton
        label={t("submit")}
        isLoading={isSubmittingInProgress}
        isDisabled={isFormSubmitted || !canSubmitForm}
        onPress={() => bloc.add(new TransportationRequestSubmitted(conversationId))}
      />
    </>
  );
}

const styles = StyleSheet.create({ fields: { gap: 16, padding: 16 } });

import { useEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { tell } from "@/app/common/dialogs";
import { Links } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { locate } from "@/core/locator";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import {
  cardNumberInputFormatter,
  expiryFormatters,
} from "@/packages/zarnel_ui/inputs/card_formatters";
import { ZarnelCheckboxTile } from "@/packages/zarnel_ui/inputs/checkbox_tiles";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { digitsOnly, lengthLimit } from "@/packages/zarnel_ui/inputs/edit_value";
import { Form, useForm } from "@/packages/zarnel_ui/inputs/form";
import { textScaleFactor } from "@/packages/zarnel_ui/screen_size";
import { useScroll } from "@/packages/zarnel_ui/scrolling/scroll";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { forbidScreenshots } from "@/platform/error_reporting";
import { InfoClickText } from "../info_click_text";
import { PaymentMethodsCubit } from "./payment_methods_cubit";

/** The fields alone keep what is typed, and hand it to the container. */
export function CreditCardCreationForm() {
  const cubit = useBloc(PaymentMethodsCubit);
  const rememberCard = useBlocState(cubit, (state) => state.rememberCard);
  const form = useForm();
  const scroll = useScroll();
  const view = useRef<View>(null);
  const { cardNumber, cvx, expirationDate } = cubit.typedCard;
  useEffect(forbidScreenshots, []);
  useEffect(() => form.updateErrors(cubit.remainingCardErrors), [form, cubit]);

  useBlocListener(cubit, (previous, { cardErrors, errorMessage }) => {
    if (cardErrors !== previous.cardErrors) form.showErrors(cardErrors);
    if (errorMessage) scroll.bringIntoView(view.current, "middle");
  });

  return (
    <Form form={form}>
      <View ref={view} collapsable={false} style={styles.form}>
        <CustomTextFormField
          name="cardNumber"
          caption={t("add_card_card_number_label")}
          hintText={t("add_card_card_number_hint")}
          initialValue={cardNumber}
          onChange={(text) => cubit.updateCard({ cardNumber: text })}
          inputFormatters={numberFormatters}
          keyboardType="numeric"
          textInputAction="next"
          autofillHints="cc-number"
          prefixIcon={<ZIcon icon={icons.creditCard} {...prefix} />}
        />
        <View style={styles.row}>
          <View style={styles.half}>
            <CustomTextFormField
              name="cvx"
              caption={t("add_card_card_cvv_label")}
              hintText={t("add_card_card_cvv_hint")}
              initialValue={cvx}
              onChange={(text) => cubit.updateCard({ cvx: text })}
              inputFormatters={codeFormatters}
              keyboardType="numeric"
              textInputAction="next"
              autofillHints="cc-csc"
              suffixIcon={
                <IconButton
                  icon={icons.info}
                  label={t("cvv_explanation_dialog_title")}
                  size={18}
                  color={grey[700]}
                  onPress={explainCode}
                  style={styles.explanation}
                />
              }
            />
          </View>
          <View style={styles.half}>
            <CustomTextFormField
              name="expirationDate"
              caption={t("add_card_card_date_label")}
              hintText={t("add_card_card_date_hint")}
              initialValue={expirationDate}
              onChange={(text) => cubit.updateCard({ expirationDate: text })}
              inputFormatters={expiryFormatters}
              keyboardType="numeric"
              autofillHints="cc-exp"
              prefixIcon={<ZIcon icon={icons.calendar} {...prefix} />}
            />
          </View>
        </View>
        <ZarnelCheckboxTile
          title={t("save_card_future_purchases")}
          value={rememberCard}
          onChanged={(isEnabled) => cubit.updateRememberCard(isEnabled)}
          isDense
          contentPadding={styles.checkbox}
        />
        <ZText type="bodySmall">{t("data_protection_hint")}</ZText>
        <InfoClickText
          text={t("data_protection_hint_more_info")}
          url={Links.dataProtection(locate("environment").supportMainPage)}
          fontSize={12}
          alignment="flex-start"
        />
      </View>
    </Form>
  );
}

const explainCode = () => tell(t("cvv_explanation_dialog_title"), t("cvv_explanation_dialog_body"));

const numberFormatters = [digitsOnly, lengthLimit(16), cardNumberInputFormatter];
const codeFormatters = [digitsOnly, lengthLimit(4)];

const styles = StyleSheet.create({
  form: { gap: 16, paddingBottom: 16 },
  row: { flexDirection: "row", flexWrap: "wrap", gap: 16 },
  // Large texts need the whole width.
  half: { flexGrow: 1, flexBasis: 110 * textScaleFactor() },
  checkbox: { paddingHorizontal: 0 },
  prefix: { marginHorizontal: 12 },
  // The button is no higher than the field beside it.
  explanation: { width: 40, height: 40 },
});

const prefix = { size: 18, color: grey[700], style: styles.prefix };

import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { MoneyAmount } from "@/core/data/models/money_amount";
import { typedAmount } from "@/core/data/models/number_formats";
import type { TextKey } from "@/packages/localization/localization";
import { PriceInputfield } from "@/packages/zarnel_ui/inputs/price_input_field";
import { priceInputFormatter } from "@/packages/zarnel_ui/inputs/price_input_formatter";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { type Limits, offLimits } from "./limits";

interface AmountPageProps {
  title: string;
  question: string;
  /** Both limits are themselves allowed. */
  limits: Limits;
  /** Said of an amount beyond the limits. */
  messages: { tooLittle: TextKey; tooMuch: TextKey };
  isLoading?: boolean;
  onProceed: (amount: MoneyAmount) => void;
}

/** Asks for an amount of money between two limits. */
export function AmountPage({
  title,
  question,
  limits,
  messages,
  isLoading,
  onProceed,
}: AmountPageProps) {
  const [text, setText] = useState("");
  const amount = typedAmount(text) ?? MoneyAmount.zero;
  const problem = offLimits(amount, limits);
  const proceed = () => onProceed(amount);
  return (
    <ScreenWrapperWithBottomActionButton
      title={title}
      backgroundColor={zarnelColorsPalette.white}
      label={t("proceed")}
      isLoading={isLoading}
      isDisabled={problem !== undefined}
      onPress={proceed}
    >
      <ScrollPage>
        <View style={styles.content}>
          <ZText role="heading" aria-level={2} type="titleMedium">
            {question}
          </ZText>
          <PriceInputfield
            autofocus
            label={t("amount")}
            initialText=""
            inputFormatters={[priceInputFormatter]}
            errorText={text && problem ? t(messages[problem]) : undefined}
            onChange={setText}
            onSubmitted={problem || isLoading ? undefined : proceed}
          />
        </View>
      </ScrollPage>
    </ScreenWrapperWithBottomActionButton>
  );
}

const styles = StyleSheet.create({ content: { gap: 16, padding: 16 } });

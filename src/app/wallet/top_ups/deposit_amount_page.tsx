import { Keyboard, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { StaysOpen } from "@/app/routing/stays_open";
import { useReplacePage } from "@/app/routing/use_page";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { PriceInputfield } from "@/packages/zarnel_ui/inputs/price_input_field";
import { priceInputFormatter } from "@/packages/zarnel_ui/inputs/price_input_formatter";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { DepositCubit } from "./deposit_cubit";

/** The page gives way to the details of the transfer. */
export function DepositAmountPage() {
  return (
    <Provide all={[provide(DepositCubit, () => new DepositCubit())]}>
      <DepositAmount />
    </Provide>
  );
}

function DepositAmount() {
  const cubit = useBloc(DepositCubit);
  const replace = useReplacePage();
  const { isLoading, shouldShowError } = useBlocState(cubit);
  useBlocListener(cubit, (_, { error, walletDepositDetails: details }) => {
    if (error) ZarnelSnackbar.error(t(error.message));
    if (details) {
      replace("/deposit_details_route", { depositId: details.id, details });
    }
  });

  const submit = () => {
    Keyboard.dismiss();
    void cubit.getWalletDepositDetails();
  };
  return (
    <ScreenWrapperWithBottomActionButton
      title={t("deposit.deposit_page.title")}
      backgroundColor={zarnelColorsPalette.white}
      label={t("deposit.deposit_page.get_transfer_details")}
      isLoading={isLoading}
      isDisabled={shouldShowError}
      onPress={submit}
    >
      {isLoading && <StaysOpen />}
      <ScrollPage>
        <View style={styles.content}>
          <ZText>{t("deposit.deposit_page.deposit_money_instructions")}</ZText>
          <PriceInputfield
            autofocus
            hintText={t("deposit.deposit_page.deposit_amount")}
            errorText={shouldShowError ? t("deposit_validation_error") : undefined}
            initialText=""
            inputFormatters={[priceInputFormatter]}
            onChange={(text) => cubit.updateDepositAmount(text)}
            onSubmitted={shouldShowError ? undefined : submit}
          />
        </View>
      </ScrollPage>
    </ScreenWrapperWithBottomActionButton>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16, paddingHorizontal: 12, paddingVertical: 16 },
});

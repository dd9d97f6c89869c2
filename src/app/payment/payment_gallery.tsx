import { type ComponentProps, useState } from "react";
import { StyleSheet, View } from "react-native";
import { pushPage } from "@/app/routing/app_router";
import type { BrowserConfig } from "@/core/data/models/browser_config";
import { MoneyAmount } from "@/core/data/models/money_amount";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { Sample } from "@/packages/zarnel_ui/gallery/sample";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { RadioGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { RadioButton } from "@/packages/zarnel_ui/inputs/radio_button";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { PaymentMethods } from "./methods/payment_methods";
import { PaymentMethodsController } from "./methods/payment_methods_controller";
import { BrowserConfigView } from "./processing/browser_config_view";
import { PaymentProcessing } from "./processing/payment_processing";
import { EnsurePaymentProfileLoaded as Gate } from "./profile/ensure_payment_profile_loaded";

export function PaymentGallery() {
  return (
    <Provide all={[provide(PaymentMethodsController, () => new PaymentMethodsController())]}>
      <PaymentMethodsSample />
      <BrowserConfigSample />
      <PaymentProcessingSample />
      <EnsurePaymentProfileLoadedSample />
    </Provide>
  );
}

const balance = 1500;

function PaymentMethodsSample() {
  const controller = useBloc(PaymentMethodsController);
  const [total, setTotal] = useState(2500);
  const [isPaying, setIsPaying] = useState(false);
  const [outcome, setOutcome] = useState("");

  const pay = async () => {
    setIsPaying(true);
    const { type, resourceId } = await controller.getSelectedPaymentMethod();
    if (type === "none") controller.setShowValidationError(true);
    setOutcome(resourceId ? `${type} with an id` : type);
    setIsPaying(false);
  };

  return (
    <Sample name="PaymentMethods">
      <RadioGroup label="Total">
        {[1000, 2500].map((each) => (
          <RadioButton
            key={each}
            value={each}
            groupValue={total}
            onChanged={setTotal}
            label={MoneyAmount.fromCents(each).amountInEuroFormatted}
          />
        ))}
      </RadioGroup>
      <PaymentMethods
        cardCovered={MoneyAmount.fromCents(Math.max(0, total - balance))}
        walletCovered={MoneyAmount.fromCents(Math.min(total, balance))}
        walletBalance={MoneyAmount.fromCents(balance)}
        loadsSavedCards
        isLocked={isPaying}
      />
      <ZarnelActionButton label="Get something to pay with" isLoading={isPaying} onPress={pay} />
      <ZText aria-live="polite">{outcome}</ZText>
    </Sample>
  );
}

function BrowserConfigSample() {
  const [browser, setBrowser] = useState<BrowserConfig>();
  return (
    <Sample name="BrowserConfigView">
      <View style={styles.page}>
        {browser ? (
          <ZText>{`A screen of ${browser.screenWidth} × ${browser.screenHeight}`}</ZText>
        ) : (
          <BrowserConfigView onBrowserConfig={setBrowser} />
        )}
      </View>
    </Sample>
  );
}

function PaymentProcessingSample() {
  const [orderId, setOrderId] = useState("");
  return (
    <Sample name="PaymentProcessing">
      <CustomTextFormField caption="Number of an order" value={orderId} onChange={setOrderId} />
      <PrimaryButton.outlined
        label="See what became of its payment"
        onPress={() => void PaymentProcessing.show(orderId)}
      />
    </Sample>
  );
}

function EnsurePaymentProfileLoadedSample() {
  const open = (name: string, gate: Omit<ComponentProps<typeof Gate>, "children">) => (
    <PrimaryButton.outlined
      label={name}
      onPress={() =>
        pushPage(() => (
          <Gate {...gate}>
            {(profile) => (
              <View style={styles.page}>
                <ZAppBar title={name} />
                <ZText>
                  {profile ? `For ${profile.firstName}` : "For people without a profile"}
                </ZText>
              </View>
            )}
          </Gate>
        ))
      }
    />
  );
  return (
    <Sample name="EnsurePaymentProfileLoaded">
      {open("A page that takes anybody", {})}
      {open("A page that pays", { createProfileIfMissing: true })}
      {open("A page that pays out", {
        requireCompleteProfile: true,
        createProfileIfMissing: true,
        showWalkthrough: true,
      })}
    </Sample>
  );
}

const styles = StyleSheet.create({ page: { minHeight: 120 } });

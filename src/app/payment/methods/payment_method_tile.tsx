import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import type { PaymentMethodDetails } from "@/core/data/models/payment_method";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { Divider } from "@/packages/zarnel_ui/divider";
import { RadioButton } from "@/packages/zarnel_ui/inputs/radio_button";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { PaymentMethodsCubit } from "./payment_methods_cubit";

/** The texts of the logos. Where PayPal's stands, the label says so already. */
const brands = { visa: "Visa", mastercard: "Mastercard", paypal: undefined };

interface PaymentMethodTileProps {
  method: PaymentMethodDetails;
  label: string;
  logos?: readonly (keyof typeof brands)[];
  /** Shown while the method is chosen. */
  children?: ReactNode;
}

export function PaymentMethodTile({ method, label, logos = [], children }: PaymentMethodTileProps) {
  const cubit = useBloc(PaymentMethodsCubit);
  const chosen = useBlocState(cubit, (state) => state.selectedPaymentMethod);
  return (
    <View>
      <RadioButton
        value={method.resourceId}
        groupValue={chosen.resourceId}
        onChanged={() => cubit.paymentMethodSelected(method)}
        isFullWidth
        label={
          <View style={styles.title}>
            <ZText type="bodyMedium" style={styles.label}>
              {label}
            </ZText>
            {logos.map((logo) => (
              <ZPicture
                key={logo}
                path={`assets/images/credit_card/${logo}.svg`}
                height={20}
                label={brands[logo]}
              />
            ))}
          </View>
        }
      />
      {chosen.equals(method) && children}
      <Divider />
    </View>
  );
}

const styles = StyleSheet.create({
  title: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    gap: 8,
    paddingVertical: 8,
  },
  // The number of a card has no blanks: without the width a browser doesn't break it.
  label: { flexShrink: 1, minWidth: 0 },
});

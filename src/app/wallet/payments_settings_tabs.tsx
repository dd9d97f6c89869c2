import { type ReactNode, useEffect, useRef } from "react";
import { type ScrollView, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { Bubble } from "@/packages/zarnel_ui/cards/bubble";
import { icons } from "@/packages/zarnel_ui/icons";
import { Strip } from "@/packages/zarnel_ui/scrolling/strip";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, withOpacity } from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";

const tabs = [
  { label: "wallet_overview", icon: icons.protectedPayment },
  { label: "my_transactions" },
  { label: "ratings", icon: icons.ratings },
  { label: "payment_profile", icon: icons.paymentProfile },
  { label: "credit_cards", icon: icons.creditCard },
  { label: "bank_accounts", icon: icons.bank },
] as const;

export const tabCount = tabs.length;

interface PaymentsSettingsTabsProps {
  selected: number;
  onSelect: (index: number) => void;
}

/** The tabs of the wallet's page, below its title. */
export function PaymentsSettingsTabs({ selected, onSelect }: PaymentsSettingsTabsProps) {
  const strip = useRef<Pick<ScrollView, "scrollTo">>(null);
  const places = useRef<number[]>([]);
  const bring = (index: number) => {
    const x = places.current[index];
    if (x !== undefined) strip.current?.scrollTo({ x: x - neighbour });
  };
  useEffect(() => bring(selected));
  const activeOrders = useBlocState(AuthenticationBloc, ({ user }) => {
    return user?.indicators.activeEscrowOrders ?? 0;
  });

  return (
    <Strip ref={strip} role="tablist" style={styles.bar}>
      {tabs.map((tab, index) => {
        const color = index === selected ? colors.white : withOpacity(colors.white, 0.7);
        const icon: ReactNode =
          "icon" in tab ? (
            <ZIcon icon={tab.icon} size={16} color={color} />
          ) : (
            <ZPicture
              path="assets/images/transactions-v3.png"
              width={16}
              height={16}
              style={index !== selected && styles.paler}
            />
          );
        return (
          <Tappable
            key={tab.label}
            role="tab"
            aria-selected={index === selected}
            rippleColor={material.ripple.light}
            onPress={() => onSelect(index)}
            onLayout={({ nativeEvent }) => {
              places.current[index] = nativeEvent.layout.x;
              if (index === selected) bring(index);
            }}
            style={styles.tab}
          >
            {icon}
            <View style={styles.label}>
              <ZText type="bodyLarge" style={{ color }}>
                {t(tab.label)}
              </ZText>
              {tab.label === "my_transactions" && activeOrders > 0 && (
                <Bubble
                  count={activeOrders}
                  fontSize={10}
                  isCircle={false}
                  backgroundColor={colors.error}
                />
              )}
            </View>
          </Tappable>
        );
      })}
    </Strip>
  );
}

/** What shows of the tab before the selected one. */
const neighbour = 40;

const styles = StyleSheet.create({
  bar: { flexGrow: 0 },
  tab: {
    minHeight: 55,
    alignItems: "center",
    justifyContent: "center",
    gap: 10,
    paddingHorizontal: 16,
    paddingVertical: 4,
  },
  paler: { opacity: 0.7 },
  label: { flexDirection: "row", gap: 5 },
});

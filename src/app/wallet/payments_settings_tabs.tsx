import { t } from "@/app/common/t";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { Bubble } from "@/packages/zarnel_ui/cards/bubble";
import { IconTabBar } from "@/packages/zarnel_ui/icon_tab_bar";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";

const tabs = [
  { label: "wallet_overview", icon: icons.protectedPayment },
  { label: "my_transactions", icon: "assets/images/transactions-v3.png" },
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

/** The number tells how many purchases are under way. */
export function PaymentsSettingsTabs(choice: PaymentsSettingsTabsProps) {
  const activeOrders = useBlocState(AuthenticationBloc, ({ user }) => {
    return user?.indicators.activeEscrowOrders ?? 0;
  });
  const underWay = activeOrders > 0 && (
    <Bubble count={activeOrders} fontSize={10} isCircle={false} backgroundColor={colors.error} />
  );
  return (
    <IconTabBar
      {...choice}
      tabs={tabs.map(({ label, icon }) => ({
        label: t(label),
        icon,
        badge: label === "my_transactions" && underWay,
      }))}
    />
  );
}

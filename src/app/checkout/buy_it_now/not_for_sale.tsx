import { StyleSheet } from "react-native";
import { DateTimeHelper } from "@/app/common/date_time_helper";
import { t } from "@/app/common/t";
import { ContactPage } from "@/app/listing_page/contact_seller/contact_page";
import { push, replace } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { CheckoutCreateResult } from "@/core/data/models/checkout";
import { locate } from "@/core/locator";
import { useRead } from "@/packages/bloc/provide";
import { language } from "@/packages/localization/localization";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { ZCard } from "@/packages/zarnel_ui/cards/z_card";
import { icons } from "@/packages/zarnel_ui/icons";
import { ZText } from "@/packages/zarnel_ui/z_text";

type Reason = readonly [title: string, body: string];

interface Props {
  checkout: CheckoutCreateResult;
  canBeHandedOver: boolean;
}

/** Says why the listing can't be bought now, and leads to its seller. */
export function NotForSale({ checkout, canBeHandedOver }: Props) {
  const read = useRead();
  const { ad, seller } = checkout;
  const [title, body] = canBeHandedOver ? reasonOf(checkout) : notShippable();

  const ask = async () => {
    const isVisitor = !read(AuthenticationBloc).state.user;
    if (!isVisitor) return void ContactPage.show(ad.id);
    const hasSignedIn = (await push("/login").result) === true;
    const isSeller = read(AuthenticationBloc).state.user?.id === seller.id;
    if (hasSignedIn && !isSeller) replace("/buy_it_now", { adId: ad.id });
  };
  return (
    <ZCard elevation={2} style={styles.card}>
      <ZText type="titleSmall" style={styles.title}>
        {title}
      </ZText>
      <ZText>{body}</ZText>
      <ZarnelActionButton
        label={t("vacation_mode.bin_card.button_text")}
        icon={icons.conversation}
        onPress={ask}
      />
    </ZCard>
  );
}

function notShippable(): Reason {
  const country = t(`${locate("environment").country}_accusative`);
  return [t("parcel_not_shippable.title"), t("parcel_not_shippable.subtitle", { args: [country] })];
}

function reasonOf({ seller }: CheckoutCreateResult): Reason {
  const end = seller.vacationMode?.expiresAt;
  if (!end) return [t("ad_status_changed.title"), t("ad_status_changed.body")];
  const args = [seller.name, DateTimeHelper.formatToDateMonthOnly(end, language())];
  return [t("vacation_mode.bin_card.title", { args }), t("vacation_mode.bin_card.body", { args })];
}

const styles = StyleSheet.create({
  card: { margin: 0, padding: 16, gap: 12 },
  title: { fontWeight: "700" },
});

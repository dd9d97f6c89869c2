import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { UserCircleAvatar } from "@/app/people/user_circle_avatar";
import type { SellerOtherAds } from "@/core/data/models/listing_strips";
import type { User } from "@/core/data/models/user";
import { lookupPlural } from "@/packages/localization/localization";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { HorizontalListings } from "./horizontal_listings";

interface Props {
  ads: SellerOtherAds;
  seller: Pick<User, "name" | "avatar" | "superSeller">;
  onTap: () => void;
}

export function ProductSellerOtherProducts({ ads, seller, onTap }: Props) {
  const { listings } = ads;
  const total = ads.docCount ?? listings.length;
  const count = ads.copyWith({ docCount: total }).docCountFormatted;
  return (
    <View style={styles.section}>
      <Tappable role="link" onPress={onTap} style={styles.header}>
        <UserCircleAvatar
          avatar={seller.avatar}
          radius={headerHeight / 2}
          isSuperSeller={seller.superSeller}
          hasBadge
        />
        <View style={styles.texts}>
          <ZText type="bodyLarge">{t("more_from_this_seller")}</ZText>
          <ZText type="bodySmall">{lookupPlural("count_listings", total)}</ZText>
        </View>
      </Tappable>
      <HorizontalListings
        listings={listings}
        trailing={
          listings.length < total && (
            <CustomSellerExpandCard seller={seller} count={count} onTap={onTap} />
          )
        }
      />
    </View>
  );
}

interface ExpandCardProps extends Pick<Props, "seller" | "onTap"> {
  count: string;
}

function CustomSellerExpandCard({ seller, count, onTap }: ExpandCardProps) {
  return (
    <Tappable role="link" onPress={onTap} style={styles.expandCard}>
      <UserCircleAvatar avatar={seller.avatar} radius={20} isSuperSeller={seller.superSeller} />
      <ZText style={styles.centred}>{seller.name}</ZText>
      <ZText style={[styles.centred, styles.bold]}>{t("see_n_ads", { args: [count] })}</ZText>
    </Tappable>
  );
}

const headerHeight = 50;

const styles = StyleSheet.create({
  section: { gap: 8 },
  header: {
    minHeight: headerHeight,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingHorizontal: 16,
  },
  texts: { flex: 1, gap: 2 },
  expandCard: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    gap: 10,
    margin: 6,
    padding: 8,
    borderRadius: 4,
    backgroundColor: colors.white,
  },
  centred: { textAlign: "center" },
  bold: { fontWeight: "700" },
});

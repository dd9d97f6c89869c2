import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { AppRouter } from "@/app/routing/app_router";
import type { Place } from "@/core/data/models/place";
import type { User } from "@/core/data/models/user";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { UserCard } from "./user_card";

interface Props {
  seller: User;
  place?: Place;
  action?: ReactNode;
}

export function SellerCard({ seller, place, action }: Props) {
  return (
    <View style={styles.card}>
      <Tappable
        role="link"
        onPress={() => AppRouter.goToSearchPageWithSeller(seller)}
        style={styles.seller}
      >
        <UserCard user={seller} place={place?.regionAddress || undefined} />
      </Tappable>
      {action}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: "row", alignItems: "center", gap: 12 },
  seller: { flex: 1 },
});

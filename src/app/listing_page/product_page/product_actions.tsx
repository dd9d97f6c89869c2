import { StyleSheet, View } from "react-native";
import type { Product } from "@/core/data/models/product";
import { FavoriteButton } from "./favorite_button";
import { ShareButton } from "./share_button";

export function ProductActions({ product }: { product: Product }) {
  return (
    <View style={styles.row}>
      <FavoriteButton productId={product.id} sellerId={product.seller?.id} />
      <ShareButton link={product.shareLink} />
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: "row", gap: 10 } });

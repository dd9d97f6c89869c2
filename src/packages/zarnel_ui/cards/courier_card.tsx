import { StyleSheet, View } from "react-native";
import { ImageAssets } from "../image_assets";
import { zarnelColorsPalette } from "../tokens/colors";
import { ZPicture } from "../z_picture";
import { ZText } from "../z_text";

interface CourierCardProps {
  slug?: string;
  name: string;
}

export function CourierCard({ slug, name }: CourierCardProps) {
  // The countries' own companies share one logo.
  const logo = slug?.includes("box-now") ? "box-now" : slug;
  return (
    <View style={styles.card}>
      {logo && (
        <ZPicture
          path={ImageAssets.getCourierLogo(logo)}
          width={40}
          fit="cover"
          style={styles.logo}
        />
      )}
      <ZText type="titleSmall" style={styles.name}>
        {name}
      </ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: "row",
    alignItems: "center",
    gap: 20,
    padding: 8,
    borderWidth: 1,
    borderColor: zarnelColorsPalette.border,
    borderRadius: 2,
  },
  logo: { borderRadius: 2 },
  name: { flexShrink: 1 },
});

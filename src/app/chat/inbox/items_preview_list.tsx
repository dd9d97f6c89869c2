import { StyleSheet, View } from "react-native";
import { SelectedAdImage } from "@/app/listings/selected_ad_image";

const size = 32;
const mostShown = 4;

export function ItemsPreviewList({ urls }: { urls: readonly (string | undefined)[] }) {
  const hidden = urls.length - mostShown;
  return (
    <View style={styles.row}>
      {urls.slice(0, mostShown).map((url, index) => (
        <SelectedAdImage
          key={url}
          url={url}
          size={size}
          hiddenCount={index === mostShown - 1 ? hidden : 0}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: "row", gap: 6 } });

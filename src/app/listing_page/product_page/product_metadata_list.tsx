import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import type { ProductMetadata } from "@/core/data/models/product_metadata";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function ProductMetadataList({ metadata }: { metadata: readonly ProductMetadata[] }) {
  return (
    <View style={styles.list}>
      <ZText role="heading" aria-level={2} type="titleMedium">
        {t("ad_details")}
      </ZText>
      {metadata.map((attribute, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
        <MetadataDetails key={place} attribute={attribute} />
      ))}
    </View>
  );
}

function MetadataDetails({ attribute }: { attribute: ProductMetadata }) {
  const { label, value, values = [], type } = attribute;
  if (type === "simple") {
    return (
      <View style={styles.row}>
        <ZText type="titleSmall" style={styles.half}>
          {label}
        </ZText>
        <ZText type="titleSmall" style={[styles.half, styles.value]}>
          {value}
        </ZText>
      </View>
    );
  }
  if (values.length === 0) return null;
  return (
    <View style={styles.several}>
      <ZText type="titleSmall" style={styles.text}>
        {label}
      </ZText>
      {values.map((each) => (
        <ZText key={each} type="titleSmall" style={[styles.text, styles.indented]}>
          • {each}
        </ZText>
      ))}
    </View>
  );
}

const text = { fontWeight: "400" } as const;

const styles = StyleSheet.create({
  list: { gap: 12 },
  row: { flexDirection: "row", gap: 12 },
  half: { ...text, flex: 1 },
  value: { textAlign: "right" },
  several: { gap: 6 },
  text,
  indented: { marginLeft: 8 },
});

import { StyleSheet } from "react-native";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { grey, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { marked } from "./marked";

interface Props {
  label: string;
  /** Occurrences of this term stand out in the label. */
  query: string;
  isHistory: boolean;
  onPress: () => void;
}

export function SuggestionTile({ label, query, isHistory, onPress }: Props) {
  return (
    <Tappable onPress={onPress} style={styles.tile}>
      <ZIcon icon={isHistory ? icons.history : icons.search} size={18} color={grey[500]} />
      <ZText type="bodyLarge" numberOfLines={1} style={styles.label}>
        {marked(label, query).map(({ text, isMatch, at }) => (
          <ZText key={at} style={isMatch && styles.match}>
            {text}
          </ZText>
        ))}
      </ZText>
    </Tappable>
  );
}

const styles = StyleSheet.create({
  tile: {
    minHeight: 50,
    flexDirection: "row",
    alignItems: "center",
    gap: 16,
    paddingHorizontal: 16,
  },
  label: { flex: 1, color: grey[700] },
  match: { color: primary.main },
});

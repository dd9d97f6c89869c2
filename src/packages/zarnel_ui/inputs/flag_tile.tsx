import { StyleSheet, View } from "react-native";
import { Tappable } from "../tappable";
import { zarnelColorsPalette as colors, primary } from "../tokens/colors";
import { type PicturePath, ZPicture } from "../z_picture";
import { ZText } from "../z_text";

interface FlagTileProps {
  name: string;
  flag: PicturePath;
  isSelected: boolean;
  /** Digits without "+". Given for the choice of a phone number's country. */
  dialCode?: string;
  onTap: () => void;
}

export function FlagTile({ name, flag, isSelected, dialCode, onTap }: FlagTileProps) {
  const isForPhone = dialCode !== undefined;
  return (
    <Tappable
      role="radio"
      aria-checked={isSelected}
      onPress={onTap}
      style={[styles.tile, isForPhone && styles.phoneTile, isSelected && styles.selected]}
    >
      <View style={styles.flag}>
        <ZPicture path={flag} width={isForPhone ? 36 : 50} height={isForPhone ? 24 : 25} />
      </View>
      <ZText type={isForPhone ? "titleSmall" : "titleMedium"} style={styles.name}>
        {name}
      </ZText>
      {isForPhone && (
        <ZText type="labelLarge" style={styles.dialCode}>
          {`+ ${dialCode}`}
        </ZText>
      )}
    </Tappable>
  );
}

const styles = StyleSheet.create({
  tile: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    padding: 16,
    borderWidth: 1,
    borderColor: colors.divider,
    borderRadius: 4,
  },
  phoneTile: { gap: 16 },
  selected: { backgroundColor: primary[100], borderColor: primary.main },
  flag: { flexShrink: 0 },
  name: { flexShrink: 1, fontWeight: "600" },
  dialCode: { fontWeight: "500" },
});

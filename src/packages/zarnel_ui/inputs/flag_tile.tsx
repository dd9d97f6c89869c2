import { StyleSheet, View } from "react-native";
import type { PathWithValue } from "../image_assets";
import { Tappable } from "../tappable";
import { zarnelColorsPalette as colors, primary } from "../tokens/colors";
import { ZPicture } from "../z_picture";
import { ZText } from "../z_text";

export interface FlagTileProps {
  name: string;
  flag: PathWithValue;
  isSelected: boolean;
  /** Given where a phone number's country is chosen. */
  dialCode?: string;
  onTap: () => void;
}

/** A country to choose. */
export function FlagTile({ name, flag, isSelected, dialCode, onTap }: FlagTileProps) {
  const isForPhone = dialCode !== undefined;
  return (
    <Tappable
      role="radio"
      aria-checked={isSelected}
      onPress={onTap}
      style={[styles.tile, isSelected && styles.selected]}
    >
      {isForPhone ? (
        <View style={styles.phone}>
          <ZPicture path={flag} width={36} height={24} />
          <ZText type="titleSmall" style={styles.name}>
            {name}
          </ZText>
          <ZText type="labelLarge" style={styles.dialCode}>{`+ ${dialCode}`}</ZText>
        </View>
      ) : (
        <View style={styles.country}>
          <ZPicture path={flag} width={50} height={25} />
          <ZText type="titleMedium">{name}</ZText>
        </View>
      )}
    </Tappable>
  );
}

const styles = StyleSheet.create({
  tile: { padding: 16, borderWidth: 1, borderRadius: 4, borderColor: colors.divider },
  selected: { backgroundColor: primary[100], borderColor: primary.main },
  phone: { flexDirection: "row", alignItems: "center", gap: 16 },
  country: { flexDirection: "row", alignItems: "center", gap: 12 },
  name: { fontWeight: "600" },
  dialCode: { fontWeight: "500" },
});

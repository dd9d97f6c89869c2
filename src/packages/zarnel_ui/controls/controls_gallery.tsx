import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Sample } from "../gallery/sample";
import { icons } from "../icons";
import { primary } from "../tokens/colors";
import { ZText } from "../z_text";
import { CircleBackgroundButton } from "./circle_background_button";
import { CopyToClipBoardIconWidget } from "./copy_to_clipboard_icon_widget";
import { EditIconButton } from "./edit_icon_button";
import { IconButton } from "./icon_button";
import { RectangleFavoriteButton } from "./rectangle_favorite_button";
import { ReviewActionChip } from "./review_action_chip";
import { ReviewChip } from "./review_chip";
import { RoundedIconButton } from "./rounded_icon_button";
import { TooltipIcon } from "./tooltip_icon";

export function ControlsGallery() {
  const [taps, setTaps] = useState(0);
  const [isSelected, setSelected] = useState(false);
  const [isFavorite, setFavorite] = useState(false);
  const tap = () => setTaps(taps + 1);
  const toggle = async (shown: boolean) => {
    setFavorite(!shown);
    return !shown;
  };
  return (
    <>
      <ZText aria-live="polite" style={styles.taps}>{`Taps: ${taps}`}</ZText>
      <Sample name="Icon buttons">
        <View style={styles.row}>
          <IconButton icon={icons.share} label="Share" onPress={tap} />
          <IconButton icon={icons.bin} label="Delete" isDisabled onPress={tap} />
          <EditIconButton label="Edit the address" onTap={tap} />
          <EditIconButton label="Edit nothing" isDisabled onTap={tap} />
          <RoundedIconButton icon={icons.filters} label="Filters" onTap={tap} />
          <View style={styles.blue}>
            <CircleBackgroundButton icon={icons.close} label="Close picture" onPress={tap} />
            <CopyToClipBoardIconWidget copy={async () => tap()} message="Copied" />
          </View>
        </View>
      </Sample>
      <Sample name="Favourite">
        <View style={styles.row}>
          <RectangleFavoriteButton isFavorite={isFavorite} onTap={toggle} />
        </View>
      </Sample>
      <Sample name="Tooltip">
        <View style={styles.row}>
          <ZText>What does buyer protection cost?</ZText>
          <TooltipIcon
            isPadded
            message="Ο αγοραστής πληρώνει μια μικρή χρέωση για κάθε προστατευμένη αγορά."
          />
        </View>
      </Sample>
      <Sample name="Review chips">
        <View style={styles.row}>
          <ReviewActionChip.positive
            label="Friendly"
            isSelected={isSelected}
            onTap={() => setSelected(!isSelected)}
          />
          <ReviewActionChip.negative
            label="Late"
            isSelected={!isSelected}
            onTap={() => setSelected(!isSelected)}
          />
          <ReviewChip.positive label="Бърз отговор" />
          <ReviewChip.positive label="Once" count={1} />
          <ReviewChip.negative label="Not as described" count={12} />
          <ReviewChip.positive
            label="Πολύ προσεκτική συσκευασία και γρήγορη αποστολή χωρίς καθυστέρηση"
            count={2}
          />
        </View>
      </Sample>
    </>
  );
}

const styles = StyleSheet.create({
  taps: { marginBottom: 12 },
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8 },
  blue: { flexDirection: "row", gap: 8, padding: 8, backgroundColor: primary.main },
});

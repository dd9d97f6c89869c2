import { StyleSheet, View } from "react-native";
import { PrimaryButton } from "../buttons/primary_button";
import { Sample } from "../gallery/sample";
import { ConfettiWrapper } from "./confetti_wrapper";

export function ConfettiGallery() {
  return (
    <Sample name="ConfettiWrapper">
      <View style={styles.room}>
        <ConfettiWrapper>
          {(play) => <PrimaryButton.filled label="Celebrate" onPress={play} />}
        </ConfettiWrapper>
      </View>
    </Sample>
  );
}

const styles = StyleSheet.create({ room: { height: 600 } });

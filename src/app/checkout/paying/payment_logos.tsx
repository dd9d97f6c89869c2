import { StyleSheet, View } from "react-native";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";

export function PaymentLogos() {
  return (
    <View>
      <ZPicture path="assets/images/mangopay-logos.png" height={45} style={styles.centred} />
      <ZPicture
        path="assets/images/sectigo_trust_seal_md_2x.png"
        height={40}
        style={styles.centred}
      />
    </View>
  );
}

const styles = StyleSheet.create({ centred: { alignSelf: "center" } });

import { StyleSheet, View } from "react-native";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface Props {
  fullName: string | undefined;
  address: string;
  phone: string | undefined;
}

export function ShippingDetails({ fullName, address, phone }: Props) {
  return (
    <View style={styles.lines}>
      {fullName && <ZText type="titleSmall">{fullName}</ZText>}
      <ZText>{address}</ZText>
      {phone && <ZText>{phone}</ZText>}
    </View>
  );
}

const styles = StyleSheet.create({ lines: { gap: 4 } });

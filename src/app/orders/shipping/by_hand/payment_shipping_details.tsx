import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface PaymentShippingDetailsProps {
  address: string;
  fullName?: string;
  contactPhone: string;
  email?: string;
}

export function PaymentShippingDetails({
  address,
  fullName,
  contactPhone,
  email,
}: PaymentShippingDetailsProps) {
  return (
    <View style={styles.block}>
      <PaymentShippingDetailsTile title={t("address")} value={address} />
      {fullName !== undefined && (
        <PaymentShippingDetailsTile title={t("full_name")} value={fullName} />
      )}
      <PaymentShippingDetailsTile title={t("contact_phone")} value={contactPhone} />
      {email !== undefined && <PaymentShippingDetailsTile title={t("email")} value={email} />}
    </View>
  );
}

interface PaymentShippingDetailsTileProps {
  title: string;
  value: string;
}

function PaymentShippingDetailsTile({ title, value }: PaymentShippingDetailsTileProps) {
  return (
    <View style={styles.tile}>
      <ZText type="titleSmall">{title}</ZText>
      <ZText>{value}</ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { borderRadius: 6, backgroundColor: zarnelColorsPalette.white },
  tile: { padding: 12 },
});

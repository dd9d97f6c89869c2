import { StyleSheet, View } from "react-native";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { t } from "@/app/common/t";
import { locate } from "@/core/locator";
import { icons } from "@/packages/zarnel_ui/icons";
import { primary, zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";

interface UserCircleAvatarProps {
  avatar: string | undefined;
  radius: number;
  isSuperSeller: boolean;
  hasBadge?: boolean;
}

/** A ring around the picture tells a super seller. */
export function UserCircleAvatar({
  avatar,
  radius,
  isSuperSeller,
  hasBadge = false,
}: UserCircleAvatarProps) {
  const size = 2 * radius;
  const ring = { borderColor: isSuperSeller ? primary.main : primary[200], borderRadius: radius };
  return (
    <View style={{ width: size, height: size }}>
      <NetworkPicture
        url={avatar}
        fallback={<NoFace size={radius} />}
        style={[styles.picture, ring, { width: size, height: size }]}
      />
      {isSuperSeller && hasBadge && <AvatarBadge size={radius / 2.5} />}
    </View>
  );
}

function NoFace({ size }: { size: number }) {
  return (
    <View style={styles.noFace}>
      <ZIcon icon={icons.sellers} size={size} color={primary.main} />
    </View>
  );
}

function AvatarBadge({ size }: { size: number }) {
  const url = `${locate("environment").baseurl}/images/user/super-seller/badge-basic.svg`;
  return (
    <NetworkPicture
      url={url}
      fit="contain"
      label={t("super_seller.label")}
      style={[styles.badge, { width: 2 * size, height: 2 * size }]}
    />
  );
}

const styles = StyleSheet.create({
  picture: { borderWidth: 2, backgroundColor: zarnelColorsPalette.white },
  noFace: { flex: 1, alignItems: "center", justifyContent: "center" },
  badge: { position: "absolute", right: 0, bottom: 0 },
});

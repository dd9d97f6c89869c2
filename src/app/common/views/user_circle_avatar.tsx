import { StyleSheet, View } from "react-native";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { locate } from "@/core/locator";
import { primary, zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";

export interface UserCircleAvatarProps {
  avatar: string | undefined;
  radius: number;
  isSuperSeller: boolean;
  /** Whether a super seller's picture also wears the badge. */
  hasBadge?: boolean;
}

/** A person's round picture; the ring tells a super seller. */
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
      <NetworkPicture url={avatar} style={[styles.picture, ring, { width: size, height: size }]} />
      {isSuperSeller && hasBadge && <AvatarBadge size={radius / 2.5} />}
    </View>
  );
}

function AvatarBadge({ size }: { size: number }) {
  const url = `${locate("environment").baseurl}/images/user/super-seller/badge-basic.svg`;
  return (
    <NetworkPicture
      url={url}
      fit="contain"
      style={[styles.badge, { width: 2 * size, height: 2 * size }]}
    />
  );
}

const styles = StyleSheet.create({
  picture: { borderWidth: 2, backgroundColor: zarnelColorsPalette.white },
  badge: { position: "absolute", right: 0, bottom: 0 },
});

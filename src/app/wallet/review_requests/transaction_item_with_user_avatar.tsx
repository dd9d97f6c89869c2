import { StyleSheet, View } from "react-native";
import { BundleItemsIcon } from "@/app/listings/bundle_items_icon";
import { UserCircleAvatar } from "@/app/people/user_circle_avatar";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";

interface TransactionItemWithUserAvatarProps {
  avatar: string | undefined;
  isSuperSeller: boolean;
  itemImage: string | undefined;
  itemsCount?: number;
  size?: number;
}

export function TransactionItemWithUserAvatar({
  itemImage,
  itemsCount = 1,
  avatar,
  isSuperSeller,
  size = 40,
}: TransactionItemWithUserAvatarProps) {
  return (
    <View style={{ width: size, height: size }}>
      <BundleItemsIcon imageUrl={itemImage} itemsCount={itemsCount} countFontSize={28} />
      <View style={styles.person}>
        <UserCircleAvatar avatar={avatar} radius={20} isSuperSeller={isSuperSeller} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  person: {
    position: "absolute",
    left: -20,
    bottom: 0,
    borderRadius: 20,
    backgroundColor: zarnelColorsPalette.white,
  },
});

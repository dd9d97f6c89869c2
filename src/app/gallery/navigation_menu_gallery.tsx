import { StyleSheet, View } from "react-native";
import { FloatingNavigationMenuUnconfirmed } from "@/app/authorization/confirmation/floating_navigation_menu_unconfirmed";
import { FloatingNavigationMenu } from "@/app/menu/navigation_menu/floating_navigation_menu";
import { Sample } from "@/packages/zarnel_ui/gallery/sample";

export function NavigationMenuGallery() {
  return (
    <>
      <Sample name="With a bundle">
        <View style={styles.page}>
          <FloatingNavigationMenu hasConversations bundle={{ sellerId: "1", itemCount: 3 }} />
        </View>
      </Sample>
      <Sample name="Account not confirmed">
        <View style={styles.page}>
          <FloatingNavigationMenuUnconfirmed />
        </View>
      </Sample>
    </>
  );
}

const styles = StyleSheet.create({ page: { height: 260 } });

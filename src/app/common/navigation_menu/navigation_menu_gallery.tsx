import { StyleSheet, View } from "react-native";
import { Sample } from "@/packages/zarnel_ui/gallery/sample";
import { FloatingNavigationMenu } from "./floating_navigation_menu";
import { FloatingNavigationMenuUnconfirmed } from "./floating_navigation_menu_unconfirmed";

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

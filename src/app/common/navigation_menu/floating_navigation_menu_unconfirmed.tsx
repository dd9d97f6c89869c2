import { StyleSheet, View } from "react-native";
import { push } from "@/app/routing/app_router";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { MenuButton } from "./menu_button";

/** The way to the menu for those whose account waits for confirmation. */
export function FloatingNavigationMenuUnconfirmed() {
  return (
    <View style={styles.corner}>
      <MenuButton onPress={() => push("/unconfirmed_navigation")} />
    </View>
  );
}

const { margin } = material.floatingButton;

const styles = StyleSheet.create({
  corner: { position: "absolute", right: margin, bottom: margin },
});

import { registerRootComponent } from "expo";
import { useEffect, useState } from "react";
import { Dimensions, StyleSheet, type ViewStyle } from "react-native";
import { initialWindowMetrics, SafeAreaProvider } from "react-native-safe-area-context";
import { AppEnvironmentSelector } from "@/app/frame/app_environment_selector";
import { KeyboardInsets } from "@/packages/zarnel_ui/keyboard_insets";
import { widestScreen } from "@/packages/zarnel_ui/screen_size";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { GestureRoot } from "@/platform/gesture_root";
import { keepSplash } from "@/platform/splash";
import { askOnPhone } from "./home_ahead";
import { type Started, startUp } from "./start_up";

keepSplash();
let starting: Promise<Started> | undefined;

// The phone asks for this component at once, so it is there before the start is through. A push message
// that wakes the app unseen asks for none, and starts nothing.
registerRootComponent(function ZarnelApp() {
  const [all, setAll] = useState<Started>();
  useEffect(() => {
    starting ??= askOnPhone().then(startUp);
    void starting.then(setAll);
  }, []);
  return (
    <GestureRoot style={styles.window}>
      <SafeAreaProvider initialMetrics={initialMetrics} style={styles.screen}>
        <KeyboardInsets>{all && <AppEnvironmentSelector {...all} />}</KeyboardInsets>
      </SafeAreaProvider>
    </GestureRoot>
  );
});

/** A browser measures these edges later. Few screens have any. */
const initialMetrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, ...Dimensions.get("window") },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: colors.grey200 },
  screen: {
    flex: 1,
    width: "100%",
    maxWidth: widestScreen,
    alignSelf: "center",
    backgroundColor: colors.white,
    overflow: "hidden",
    // In the browser: Safari scrolls what is only hidden, to show a field whose sheet is still on its way.
    ...({ overflowX: "clip", overflowY: "clip" } as ViewStyle),
  },
});

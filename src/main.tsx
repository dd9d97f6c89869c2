import { registerRootComponent } from "expo";
import { useEffect, useState } from "react";
import { StyleSheet } from "react-native";

import { SafeAreaProvider } from "react-native-safe-area-context";
import { AppEnvironmentSelector } from "@/app/frame/app_environment_selector";
import { KeyboardInsets } from "@/packages/zarnel_ui/keyboard_insets";
import { widestScreen } from "@/packages/zarnel_ui/screen_size";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { GestureRoot } from "@/platform/gesture_root";
import { keepSplash } from "@/platform/splash";
import { type Started, startUp } from "./start_up";

// Workers are looked for beside this script, whose address the browser tells only while it first runs.
void import.meta.url;
keepSplash();
const starting = startUp();

// The phone asks for this component at once, so it is there before the start is through.
registerRootComponent(function ZarnelApp() {
  const [started, setStarted] = useState<Started>();
  useEffect(() => void starting.then(setStarted), []);
  return (
    <GestureRoot style={styles.window}>
      <SafeAreaProvider style={styles.screen}>
        <KeyboardInsets>{started && <AppEnvironmentSelector {...started} />}</KeyboardInsets>
      </SafeAreaProvider>
    </GestureRoot>
  );
});

const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: colors.grey200 },
  screen: {
    flex: 1,
    width: "100%",
    maxWidth: widestScreen,
    alignSelf: "center",
    backgroundColor: colors.white,
    overflow: "hidden",
  },
});

import { registerRootComponent } from "expo";
import { StyleSheet } from "react-native";
import { GestureHandlerRootView } from "react-native-gesture-handler";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { AppEnvironmentCubit } from "@/app/environment/app_environment_cubit";
import { AppEnvironmentSelector } from "@/app/environment/app_environment_selector";
import { UserRepository } from "@/core/data/user_repository";
import { keepStatesIn } from "@/packages/bloc/stored_state";
import { languages } from "@/packages/localization/localization";
import { loadFonts } from "@/packages/zarnel_ui/fonts";
import { widestScreen } from "@/packages/zarnel_ui/screen_size";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZLogger } from "@/packages/zlogger/zlogger";
import { deviceLanguage } from "@/platform/device";
import { openTextStore } from "@/platform/preferences";

keepStatesIn(openTextStore("hydrated_box"));
void loadFonts();

const logger = new ZLogger([]);
const userRepository = new UserRepository();
const deviceLocale = languages.find((each) => each === deviceLanguage()) ?? "en";
const environments = new AppEnvironmentCubit(deviceLocale, false, userRepository);

registerRootComponent(() => (
  <GestureHandlerRootView style={styles.window}>
    <SafeAreaProvider style={styles.screen}>
      <AppEnvironmentSelector
        environments={environments}
        logger={logger}
        userRepository={userRepository}
      />
    </SafeAreaProvider>
  </GestureHandlerRootView>
));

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

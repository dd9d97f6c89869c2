import { type ReactNode, useSyncExternalStore } from "react";
import { Keyboard } from "react-native";
import { SafeAreaInsetsContext, useSafeAreaInsets } from "react-native-safe-area-context";

/** The phone's keyboard covers the phone's own buttons: while it is up, nothing keeps clear of them. */
export function KeyboardInsets({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  const isUp = useSyncExternalStore(followKeyboard, () => Keyboard.isVisible());
  return (
    <SafeAreaInsetsContext value={isUp ? { ...insets, bottom: 0 } : insets}>
      {children}
    </SafeAreaInsetsContext>
  );
}

function followKeyboard(onChange: () => void): () => void {
  const subscriptions = [
    Keyboard.addListener("keyboardDidShow", onChange),
    Keyboard.addListener("keyboardDidHide", onChange),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}

import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";

const doubleTapMs = 300;

/** Takes the second tap of a double tap, which isn't meant for what the first has just opened. */
export function DoubleTapShield() {
  const [isUp, setIsUp] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsUp(false), doubleTapMs);
    return () => clearTimeout(timer);
  }, []);
  // Otherwise the phone leaves out a view that shows nothing.
  return isUp && <View collapsable={false} style={StyleSheet.absoluteFill} />;
}

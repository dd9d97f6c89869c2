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
  return isUp && <View style={StyleSheet.absoluteFill} />;
}

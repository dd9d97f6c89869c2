/** A browser needs nothing around what hears gestures. */
export { View as GestureRoot } from "react-native";

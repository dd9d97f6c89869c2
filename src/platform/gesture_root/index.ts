/** Stands around everything that hears gestures. A browser needs nothing for them. */
export { View as GestureRoot } from "react-native";

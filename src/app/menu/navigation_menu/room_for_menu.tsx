import { View } from "react-native";

/** Stands at the end of a page whose last line would lie below the menu's button. */
export const RoomForMenu = () => <View style={{ height: 88 }} />;

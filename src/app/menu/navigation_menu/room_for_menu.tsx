import { View } from "react-native";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { cornerGap } from "./corner";

const { margin, size, smallSize } = material.floatingButton;
const height = margin + size + margin;

/** Stands at the end of a page whose last line would lie below the menu, and gets the same props as that. */
export const RoomForMenu = ({ hasConversations = false }) => (
  <View style={{ height: hasConversations ? height + cornerGap + smallSize : height }} />
);

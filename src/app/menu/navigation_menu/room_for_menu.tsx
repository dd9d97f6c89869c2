import { View } from "react-native";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { cornerGap } from "./corner";

interface RoomForMenuProps {
  hasConversations?: boolean;
  hasBundle?: boolean;
}

const { margin, size, smallSize } = material.floatingButton;

/** Stands at the end of a page whose last line would lie below the menu, as high as the menu there can get. */
export function RoomForMenu({ hasConversations = false, hasBundle = false }: RoomForMenuProps) {
  const conversations = hasConversations ? smallSize + cornerGap : 0;
  const bundle = hasBundle ? size + cornerGap : 0;
  return <View style={{ height: margin + conversations + bundle + size + margin }} />;
}

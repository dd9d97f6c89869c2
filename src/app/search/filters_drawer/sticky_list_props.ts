import type { ReactNode, Ref } from "react";
import type { ScrollView, ScrollViewProps, StyleProp, ViewStyle } from "react-native";

export interface StickyListProps extends ScrollViewProps {
  ref?: Ref<ScrollView>;
}

export interface StickySectionProps {
  header: ReactNode;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

import type { StyleProp, ViewStyle } from "react-native";

export interface MapViewProps {
  latitude: number;
  longitude: number;
  /** Stands in the window over the marker. */
  title: string;
  /** Called after a tap on the marker or its window. */
  onMarkerPress: () => void;
  style?: StyleProp<ViewStyle>;
}

import { StyleSheet, View } from "react-native";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { MapView } from "@/platform/map_view";
import { openMapsApp } from "@/platform/other_apps";

interface GMapsProps {
  latitude: number;
  longitude: number;
  title: string;
}

export function GMaps({ title, ...point }: GMapsProps) {
  const latitude = Math.min(90, Math.max(-90, point.latitude));
  const longitude = ((((point.longitude + 180) % 360) + 360) % 360) - 180;
  return (
    <View style={styles.page}>
      <ZAppBar title={title} />
      <MapView
        latitude={latitude}
        longitude={longitude}
        title={title}
        onMarkerPress={() => openMapsApp(latitude, longitude)}
        style={styles.map}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 }, map: { flex: 1 } });

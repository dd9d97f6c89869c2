import { useRef } from "react";
import NativeMapView, { type MapMarker, Marker } from "react-native-maps";
import type { MapViewProps } from "./map_view_props";

/** A map around one marked point. */
export function MapView({ latitude, longitude, title, onMarkerPress, style }: MapViewProps) {
  const marker = useRef<MapMarker>(null);
  const point = { latitude, longitude };
  return (
    <NativeMapView
      style={[{ flex: 1 }, style]}
      initialCamera={{ center: point, zoom: 15, heading: 0, pitch: 0 }}
      maxZoomLevel={15}
      showsCompass
      toolbarEnabled
      zoomControlEnabled
      onMapReady={() => marker.current?.showCallout()}
    >
      <Marker
        ref={marker}
        identifier="1"
        coordinate={point}
        title={title}
        pinColor="hsl(350, 100%, 50%)"
        onPress={onMarkerPress}
        onCalloutPress={onMarkerPress}
      />
    </NativeMapView>
  );
}

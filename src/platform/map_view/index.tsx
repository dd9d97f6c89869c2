import { type PointerEvent, useId, useState } from "react";
import { View } from "react-native";
import type { MapViewProps } from "./map_view_props";

const zoomLevels = [0.35, 0.5, 0.7, 1];

/** A map around one marked point. In a browser it is only a drawing: it asks no outside host. */
export function MapView({ title, onMarkerPress, style }: MapViewProps) {
  const [offset, setOffset] = useState({ x: 0, y: 0 });
  const [zoom, setZoom] = useState(zoomLevels.length - 1);
  const streets = useId();
  const scale = zoomLevels[zoom]!;

  const drag = ({ buttons, movementX, movementY }: PointerEvent) => {
    if (buttons) setOffset(({ x, y }) => ({ x: x + movementX, y: y + movementY }));
  };

  return (
    <View style={[{ flex: 1, overflow: "hidden" }, style]}>
      <svg
        width="100%"
        height="100%"
        onPointerMove={drag}
        style={{ position: "absolute", touchAction: "none", cursor: "grab" }}
        role="img"
        aria-label={title}
      >
        <defs>
          <pattern
            id={streets}
            width={320}
            height={320}
            patternUnits="userSpaceOnUse"
            patternTransform={`translate(${offset.x} ${offset.y}) scale(${scale})`}
          >
            <Streets />
          </pattern>
        </defs>
        {/* Everything is measured from the middle, where the marked point is at first. */}
        <svg x="50%" y="50%" overflow="visible" aria-hidden>
          <rect x={-2000} y={-2000} width={4000} height={4000} fill={`url(#${streets})`} />
        </svg>
      </svg>
      <button
        type="button"
        onClick={onMarkerPress}
        style={{ ...markerStyle, transform: `translate(${offset.x}px, ${offset.y}px)` }}
      >
        <span style={windowStyle}>{title}</span>
        <svg width={28} height={38} viewBox="0 0 28 38" aria-hidden>
          <path d="M14 37C14 37 2 22 2 13a12 12 0 0 1 24 0c0 9-12 24-12 24Z" fill="#e3203f" />
          <circle cx={14} cy={13} r={4.5} fill="#8f0d24" />
        </svg>
      </button>
      <div style={zoomStyle}>
        <ZoomButton
          label="+"
          isOff={zoom === zoomLevels.length - 1}
          onPress={() => setZoom(zoom + 1)}
        />
        <ZoomButton label="−" isOff={zoom === 0} onPress={() => setZoom(zoom - 1)} />
      </div>
    </View>
  );
}

function Streets() {
  return (
    <>
      <rect width={320} height={320} fill="#f1efe9" />
      <path d="M0 200h120v90H0zM230 20h70v80h-70z" fill="#d4e8c9" />
      <path
        d="M0 40h320M0 120h320M120 190h200M0 290h320M60 0v200M190 40v280"
        stroke="#fff"
        strokeWidth={9}
      />
      <path d="M120 120v200M250 100v220M190 245h130" stroke="#fff" strokeWidth={6} />
      <path d="M0 160C90 150 220 175 320 160" stroke="#fbdf9d" strokeWidth={14} fill="none" />
    </>
  );
}

interface ZoomButtonProps {
  label: string;
  isOff: boolean;
  onPress: () => void;
}

function ZoomButton({ label, isOff, onPress }: ZoomButtonProps) {
  return (
    <button type="button" disabled={isOff} onClick={onPress} style={zoomButtonStyle}>
      {label}
    </button>
  );
}

const markerStyle = {
  position: "absolute",
  left: "calc(50% - 100px)",
  width: 200,
  bottom: "50%",
  display: "flex",
  flexDirection: "column",
  alignItems: "center",
  gap: 4,
  padding: 0,
  border: 0,
  background: "none",
  cursor: "pointer",
} as const;

const windowStyle = {
  padding: "8px 12px",
  borderRadius: 8,
  background: "#fff",
  boxShadow: "0 1px 4px rgba(0, 0, 0, 0.3)",
  font: "500 14px sans-serif",
  color: "#234252",
} as const;

const zoomStyle = {
  position: "absolute",
  right: 12,
  bottom: 12,
  display: "flex",
  flexDirection: "column",
  gap: 1,
  boxShadow: "0 1px 4px rgba(0, 0, 0, 0.3)",
} as const;

const zoomButtonStyle = {
  width: 40,
  height: 40,
  border: 0,
  background: "#fff",
  font: "24px sans-serif",
  color: "#657b86",
} as const;

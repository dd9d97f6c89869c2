import { useEffect, useRef, useState } from "react";
import { KeyboardAvoidingView, Pressable, StyleSheet, View } from "react-native";
import { zarnelColorsPalette as colors, grey } from "../tokens/colors";
import { shadow } from "../tokens/material";
import { SurroundingOverlay } from "./close_overlay";
import { moveFocusInto } from "./focus";
import { type Area, type Overlay, openOverlays } from "./open_overlays";

const tallest = 350;
/** With less room than this below its field, a menu may open above it. */
const enough = 200;
const margin = 8;

/** The menu stands at the view that opened it. */
export function MenuView({ overlay, anchor }: { overlay: Overlay; anchor: Area }) {
  const { id, build, isLeaving } = overlay;
  const screen = useRef<View>(null);
  const content = useRef<View>(null);
  const [room, setRoom] = useState<Area>();
  const isPlaced = room !== undefined;
  const [close] = useState(() => (result?: unknown) => openOverlays.closeOverlay(id, result));

  useEffect(() => {
    if (isLeaving) openOverlays.remove(id);
  }, [id, isLeaving]);

  useEffect(() => {
    if (isPlaced) moveFocusInto(content.current);
  }, [isPlaced]);

  const measure = () =>
    screen.current?.measureInWindow((x, y, width, height) => setRoom({ x, y, width, height }));

  return (
    <KeyboardAvoidingView behavior="padding" style={StyleSheet.absoluteFill}>
      <View ref={screen} style={styles.room} onLayout={measure}>
        <Pressable
          accessible={false}
          tabIndex={-1}
          style={StyleSheet.absoluteFill}
          onPress={() => close()}
        />
        {room && (
          <View style={[styles.menu, placeOf(anchor, room)]}>
            <SurroundingOverlay value={{ close }}>
              <View
                ref={content}
                tabIndex={-1}
                importantForAccessibility="yes"
                style={styles.content}
              >
                {build()}
              </View>
            </SurroundingOverlay>
          </View>
        )}
      </View>
    </KeyboardAvoidingView>
  );
}

function placeOf(anchor: Area, room: Area) {
  const top = anchor.y + anchor.height - room.y;
  // The keyboard may have come over the field.
  const bottom = Math.max(margin, room.y + room.height - anchor.y);
  const below = room.height - top - margin;
  const above = room.height - bottom - margin;
  const isBelow = below >= enough || below >= above;
  const left = anchor.x - room.x;
  return {
    left,
    minWidth: anchor.width,
    maxWidth: room.width - left - margin,
    maxHeight: Math.min(tallest, isBelow ? below : above),
    ...(isBelow ? { top } : { bottom }),
  };
}

const styles = StyleSheet.create({
  room: { flex: 1 },
  menu: {
    position: "absolute",
    backgroundColor: colors.white,
    borderWidth: 0.5,
    borderColor: grey[200],
    borderRadius: 4,
    ...shadow(4, grey[200]),
  },
  content: { flexShrink: 1 },
});

import { useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { ZarnelOutlinedButton } from "../buttons/zarnel_outlined_button";
import { Sample } from "../gallery/sample";
import { ReorderableTiles } from "../reordering/reorderable_tiles";
import { primary } from "../tokens/colors";
import { mainTheme } from "../tokens/theme";
import { ZText } from "../z_text";
import type { Scroll } from "./scroll";
import { ScrollPage } from "./scroll_page";

const sections = ["Address", "Courier", "Parcel", "Payment", "Notes", "Summary"];

export function ScrollingGallery() {
  const page = useRef<Scroll>(null);
  const payment = useRef<View>(null);
  return (
    <>
      <Tiles />
      <Sample name="bringIntoView">
        <View style={styles.buttons}>
          {(["top", "middle", "near"] as const).map((place) => (
            <ZarnelOutlinedButton
              key={place}
              isSmall
              label={`Payment: ${place}`}
              onPress={() => page.current?.bringIntoView(payment.current, place)}
            />
          ))}
        </View>
        <View style={styles.page}>
          <ScrollPage ref={page}>
            {sections.map((name) => (
              <View
                key={name}
                ref={name === "Payment" ? payment : undefined}
                style={styles.section}
              >
                <ZText type="titleMedium">{name}</ZText>
              </View>
            ))}
          </ScrollPage>
        </View>
      </Sample>
    </>
  );
}

function Tiles() {
  const [letters, setLetters] = useState(["A", "B", "C", "D", "E"]);
  return (
    <Sample name="ReorderableTiles">
      <ReorderableTiles
        items={letters}
        keyOf={(letter) => letter}
        renderItem={(letter) => <ZText style={styles.tile}>{letter}</ZText>}
        label="Letter"
        onReorder={(from, to) => {
          const others = letters.filter((_, index) => index !== from);
          setLetters([...others.slice(0, to), letters[from] as string, ...others.slice(to)]);
        }}
      >
        <ZText style={[styles.tile, styles.free]}>Stays</ZText>
      </ReorderableTiles>
    </Sample>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  page: { height: 300, backgroundColor: mainTheme.canvasColor },
  tile: { flex: 1, padding: 16, backgroundColor: primary[100] },
  free: { backgroundColor: mainTheme.canvasColor },
  section: { height: 140, padding: 16 },
});

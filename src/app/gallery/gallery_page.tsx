import { useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { ZarnelOutlinedButton } from "@/packages/zarnel_ui/buttons/zarnel_outlined_button";
import { mainTheme } from "@/packages/zarnel_ui/tokens/theme";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { sections } from "./sections";

export function GalleryPage() {
  const [name, setName] = useState("");
  const Section = sections[name];
  return (
    <View style={styles.page}>
      <ZAppBar title={name || "Gallery"} />
      {Section ? (
        <>
          <TextLink text="All sections" onTap={() => setName("")} />
          <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.samples}>
            <Section />
          </ScrollView>
        </>
      ) : (
        <ScrollView contentContainerStyle={styles.names}>
          {Object.keys(sections).map((each) => (
            <ZarnelOutlinedButton key={each} isSmall label={each} onPress={() => setName(each)} />
          ))}
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: mainTheme.scaffoldBackgroundColor },
  names: { gap: 12, padding: 16 },
  samples: { padding: 16 },
});

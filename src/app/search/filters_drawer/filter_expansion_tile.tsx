import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { grey, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { StickySection } from "./sticky_list";

interface Props {
  title: string;
  subtitle: string | undefined;
  isSubtitleOneLine?: boolean;
  isOpen: boolean;
  onToggle: (isOpen: boolean) => void;
  children: ReactNode;
}

/** The filter's title stays at the top while its values scroll below. */
export function FilterExpansionTile({
  title,
  subtitle,
  isSubtitleOneLine = false,
  isOpen,
  onToggle,
  children,
}: Props) {
  return (
    <StickySection
      style={styles.tile}
      header={
        <Tappable
          aria-expanded={isOpen}
          onPress={() => onToggle(!isOpen)}
          style={[styles.header, isOpen && styles.openHeader]}
        >
          <View style={styles.texts}>
            <ZText type="titleSmall">{title}</ZText>
            {subtitle !== undefined && (
              <ZText
                type="bodySmall"
                numberOfLines={isSubtitleOneLine ? 1 : undefined}
                style={styles.subtitle}
              >
                {subtitle}
              </ZText>
            )}
          </View>
          <ZIcon
            icon={isOpen ? icons.sectionOpen : icons.sectionClosed}
            size={16}
            color={grey[700]}
          />
        </Tappable>
      }
    >
      {isOpen && (
        <View role="group" aria-label={title} style={styles.content}>
          {children}
        </View>
      )}
    </StickySection>
  );
}

const radius = 6;

const styles = StyleSheet.create({
  tile: { borderRadius: radius, backgroundColor: primary[100] },
  header: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 52,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: radius,
    backgroundColor: primary[100],
  },
  openHeader: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  texts: { flex: 1, gap: 2 },
  subtitle: { color: grey[700] },
  content: { padding: 8, paddingTop: 0 },
});

import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { AppRouter } from "@/app/routing/app_router";
import { Bold } from "@/packages/zarnel_ui/bold";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { type PicturePath, ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface InstructionTileProps {
  number: number;
  picture: PicturePath;
  /** A text, which may have bold words and links in it. */
  children: ReactNode;
}

/** Each of these is to be done before a parcel is on its way. */
export function InstructionTile({ number, picture, children }: InstructionTileProps) {
  return (
    <View style={styles.tile}>
      <ZText style={styles.text}>
        <Bold text={`${number}. `} />
        {children}
      </ZText>
      <ZPicture path={picture} fit="cover" width="25%" height="100%" />
    </View>
  );
}

interface PageLinkProps {
  text: string;
  url: string | undefined;
  open?: (url: string) => void;
}

/** The words open a page when there is one. */
export function PageLink({ text, url, open = AppRouter.openInExternalWebView }: PageLinkProps) {
  return url ? <LinkTextSpan text={text} onTap={() => open(url)} /> : text;
}

const styles = StyleSheet.create({
  tile: {
    flexDirection: "row",
    minHeight: 88,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: colors.divider,
    backgroundColor: colors.white,
    overflow: "hidden",
  },
  text: { flex: 1, alignSelf: "center", padding: 12 },
});

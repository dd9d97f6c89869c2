import { type ReactNode, useRef } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { lookup } from "@/packages/localization/localization";
import { ZarnelOutlinedButton } from "@/packages/zarnel_ui/buttons/zarnel_outlined_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { useCloseOverlay, useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import type { Area } from "@/packages/zarnel_ui/overlays/open_overlays";
import { AroundTarget, type Places } from "@/packages/zarnel_ui/showcases/around_target";
import { FeatureHint } from "@/packages/zarnel_ui/showcases/feature_hint";
import { showOnce, type Target } from "@/packages/zarnel_ui/showcases/show_once";
import { useShowcase } from "@/packages/zarnel_ui/showcases/use_showcase";
import {
  zarnelColorsPalette as colors,
  grey,
  primary,
  withOpacity,
} from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface BuynowShowcaseProps {
  sellerName: string;
  /** The button that tells about the other person. */
  userInfo: Target;
  children: ReactNode;
}

/** New sellers see first how they get paid, then where they learn more about the other person. */
export function BuynowShowcase({ sellerName, userInfo, children }: BuynowShowcaseProps) {
  const button = useRef<View>(null);
  useShowcase(async () => {
    const isSeen = await showOnce("conversation", button, () => (
      <HowToGetPaid target={button} sellerName={sellerName} />
    ));
    if (!isSeen) return;
    await showOnce("user_info_showcase", userInfo, () => (
      <FeatureHint target={userInfo} icon={icons.info} text={lookup("user_info_hint")} />
    ));
  });
  return (
    <View ref={button} collapsable={false}>
      {children}
    </View>
  );
}

function HowToGetPaid({ target, sellerName }: { target: Target; sellerName: string }) {
  const close = useCloseOverlay();
  const naming = useOverlayTitle();
  return (
    <AroundTarget target={target}>
      {(places) => (
        <>
          <View style={[styles.veil, around(places.target)]} />
          <View style={[styles.panel, below(places)]}>
            <ScrollView>
              <ZText {...naming} type="bodyLarge" style={styles.title}>
                {lookup("buynow_showcase.part_1")}
              </ZText>
              <ZText style={styles.white}>
                {lookup("buynow_showcase.part_2", { args: [sellerName] })}
              </ZText>
            </ScrollView>
            <ZarnelOutlinedButton
              isCompact
              isSmall
              label={lookup("thanks_got_it")}
              foregroundColor={colors.white}
              borderColor={colors.white}
              onPress={() => close()}
              style={styles.button}
            />
          </View>
        </>
      )}
    </AroundTarget>
  );
}

const holeMargin = 8.5;
/** The veil is the border of the hole in it, so it has to be wider than any screen. */
const veilWidth = 3000;

const around = ({ x, y, width, height }: Area) => ({
  left: x - holeMargin - veilWidth,
  top: y - holeMargin - veilWidth,
  width: width + 2 * (holeMargin + veilWidth),
  height: height + 2 * (holeMargin + veilWidth),
});

const below = ({ target, screen }: Places) => {
  const top = target.y + target.height + 2 * holeMargin;
  return { top, maxHeight: screen.height - top - holeMargin };
};

const styles = StyleSheet.create({
  veil: {
    position: "absolute",
    borderWidth: veilWidth,
    borderColor: withOpacity(grey[800], 0.75),
    pointerEvents: "none",
  },
  panel: {
    position: "absolute",
    left: "10%",
    width: "80%",
    padding: 25,
    borderBottomRightRadius: 60,
    backgroundColor: primary.main,
  },
  title: { color: colors.white, fontWeight: "700" },
  white: { color: colors.white },
  button: { marginTop: 16, alignSelf: "flex-start", backgroundColor: primary.main },
});

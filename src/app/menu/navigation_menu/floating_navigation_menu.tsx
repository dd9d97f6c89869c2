import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { PusherBloc } from "@/app/session/pusher_bloc";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ScaleAnimationCycle } from "@/packages/zarnel_ui/feedback/scale_animation_cycle";
import { icons } from "@/packages/zarnel_ui/icons";
import { fadingIn } from "@/packages/zarnel_ui/motion/frames";
import { MovingView, moves } from "@/packages/zarnel_ui/motion/moving_view";
import { useLingering } from "@/packages/zarnel_ui/motion/use_lingering";
import { zarnelColorsPalette as colors, grey, primary } from "@/packages/zarnel_ui/tokens/colors";
import { shadow } from "@/packages/zarnel_ui/tokens/material";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { Corner } from "./corner";
import { FloatingButton } from "./floating_button";
import { MenuButton } from "./menu_button";

interface FloatingNavigationMenuProps {
  /** Shows a shortcut to the conversations while some are unread. */
  hasConversations?: boolean;
  /** What the user has gathered from the seller whose listings the page shows. */
  bundle?: { sellerId: string; itemCount: number };
}

export function FloatingNavigationMenu({
  hasConversations = false,
  bundle,
}: FloatingNavigationMenuProps) {
  const unread = useBlocState(PusherBloc, ({ unreadConversations }) => unreadConversations);
  const pausedAds = useBlocState(AuthenticationBloc, ({ user }) => user?.indicators.pausedAds ?? 0);
  const hasNews = hasConversations && unread > 0;
  const news = useLingering(hasNews || undefined, bounceMs);
  return (
    <Corner>
      {news.last && (
        <MovingView motion={news.isLeaving ? bouncingOut : bouncingIn}>
          <FloatingButton
            isSmall
            label={t("messages")}
            color={primary.main}
            onPress={() => push("/conversations")}
          >
            <ScaleAnimationCycle>
              <ZIcon icon={icons.unreadConversations} size={18} color={colors.white} />
            </ScaleAnimationCycle>
          </FloatingButton>
        </MovingView>
      )}
      {bundle && bundle.itemCount > 0 && (
        <View>
          <FloatingButton
            label={t("n_items_bundle", { args: [bundle.itemCount] })}
            color={primary.main}
            onPress={() => push("/bundle_creation_page", { sellerId: bundle.sellerId })}
          >
            <ZIcon icon={icons.bundleCart} color={colors.white} />
          </FloatingButton>
          <View style={[styles.badge, styles.count]}>
            <MovingView key={bundle.itemCount} motion={appearing}>
              <ZText type="labelMedium" style={styles.countText}>
                {bundle.itemCount}
              </ZText>
            </MovingView>
          </View>
        </View>
      )}
      <View>
        <MenuButton onPress={() => push("/navigation")} />
        {unread + pausedAds > 0 && <View style={[styles.badge, styles.dot]} />}
      </View>
    </Corner>
  );
}

const bounceMs = 300;
const sizes = [0, 1.2, 0.9, 1.1, 1];
const bounce = (scales: readonly number[]) =>
  moves({
    frames: Object.fromEntries(
      scales.map((scale, step) => [`${step * 25}%`, { transform: `scale(${scale})` }]),
    ),
    ms: bounceMs,
    isOnce: true,
  });
const bouncingIn = bounce(sizes);
const bouncingOut = bounce([...sizes].reverse());
const appearing = moves({ frames: fadingIn, ms: 500, isOnce: true });

const styles = StyleSheet.create({
  badge: { position: "absolute", pointerEvents: "none", ...shadow(2) },
  count: {
    top: 0,
    right: 0,
    minWidth: 22,
    minHeight: 22,
    borderRadius: 14,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: 5,
    backgroundColor: grey.main,
  },
  countText: { color: colors.white },
  // The dot sits on the rim of the round button.
  dot: {
    top: 3,
    left: 3,
    width: 10,
    height: 10,
    borderRadius: 5,
    backgroundColor: colors.white,
  },
});

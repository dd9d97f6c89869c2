/*
 * Draws what surrounds an order's content: the item's photo, a bar with the back button, and a
 * block with the item's title and the other person. The caller passes in the order's data and the
 * callbacks; nothing here loads an order or keeps state about it. ScrollPage gets the photo in two
 * pieces, one as its header and one inside its bar, while the app bar floats above both. The size
 * of the texts decides whether the title block joins the bar or scrolls along with the children.
 */
import type { ReactNode } from "react";
import { StatusBar, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { openItemBundle } from "@/app/bundles/bundle_overview_view";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { t } from "@/app/common/t";
import { UserCard } from "@/app/people/user_card";
import { useClosePage } from "@/app/routing/use_page";
import type { ItemBundle } from "@/core/data/models/item_bundle";
import type { User } from "@/core/data/models/user";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { RoundedIconButton } from "@/packages/zarnel_ui/controls/rounded_icon_button";
import { Divider } from "@/packages/zarnel_ui/divider";
import { icons } from "@/packages/zarnel_ui/icons";
import { hasLargeTexts, scaledLines } from "@/packages/zarnel_ui/screen_size";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import {
  zarnelColorsPalette as colors,
  grey,
  withOpacity,
} from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { zThemeData } from "@/packages/zarnel_ui/tokens/theme";
import { usePageTitle } from "@/packages/zarnel_ui/use_page_title";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

/**
 * Both callbacks may be missing. Without onConversation the button for messages isn't drawn, and
 * onRefresh goes on to ScrollPage as it is, undefined included.
 */
interface OrderFrameProps {
  orderId: string;
  itemBundle: ItemBundle;
  otherUser: User;
  onConversation?: () => void;
  onRefresh?: () => Promise<void>;
  children: ReactNode;
}

/** Before and after loading these are the same views, so that nothing jumps. */
export function OrderFrame({
  orderId,
  itemBundle,
  otherUser,
  onConversation,
  onRefresh,
  children,
}: OrderFrameProps) {
  // Built once and placed in one of two spots below: inside the bar when pinned, otherwise ahead
  // of the children. The two conditions are opposites, so it can neither appear twice nor go
  // missing.
  const about = (
    <>
      <OrderTitle orderId={orderId} itemBundle={itemBundle} />
      <Divider />
      <OrderOtherUserDetailsBar user={otherUser} onConversation={onConversation} />
      <Divider />
    </>
  );
  // Large texts would leave too little of the screen to what scrolls below them.
  const isAboutPinned = !hasLargeTexts();
  return (
    <>
      <OrderAppbar />
      <ScrollPage
        onRefresh={onRefresh}
        header={<Photo url={itemBundle.image} part="top" />}
        bar={
          <>
            <Photo url={itemBundle.image} part="bottom" />
            {isAboutPinned && about}
          </>
        }
      >
        {!isAboutPinned && about}
        {children}
      </ScrollPage>
    </>
  );
}

/** The bar lies on the photo, of which so much stays as the bar is high. */
function OrderAppbar() {
  usePageTitle(t("order"));
  const { top } = useSafeAreaInsets();
  const close = useClosePage();
  // Placed absolutely below the top inset, so it takes no room in the layout and the photo can
  // reach up behind it and the status bar.
  return (
    <View style={[styles.appBar, { top }]}>
      <StatusBar barStyle="light-content" />
      <IconButton
        icon={icons.back}
        label={t("back")}
        size={zThemeData.appBarTheme.icon.size}
        color={colors.white}
        rippleColor={material.ripple.light}
        onPress={() => close()}
      />
      <ZText role="heading" aria-level={1} style={zThemeData.appBarTheme.title}>
        {t("order")}
      </ZText>
    </View>
  );
}

/**
 * The full height of the photo, with the top inset included. The picture and the split in Photo
 * both go by it, so they have to share this one value.
 */
const photoHeight = 160;

/** The photo is drawn in two parts that look like one: the upper one scrolls away. */
function Photo({ url, part }: { url: string; part: "top" | "bottom" }) {
  const { top } = useSafeAreaInsets();
  const barHeight = material.appBar.height + top;
  // The two heights add up to photoHeight. With an app bar of 56 and an inset of 24, say,
  // barHeight is 80, so the bottom part gets 80 and the top part 160 - 80 = 80. With an inset of
  // 44 they get 100 and 60.
  const height = part === "top" ? photoHeight - barHeight : barHeight;
  // Each part holds the whole picture at its full height, fixed to the edge that the part is named
  // after, and clips the rest. So the upper slice ends exactly where the lower one begins. It is
  // decoration, hence hidden from screen readers.
  return (
    <View aria-hidden style={[styles.photoPart, { height }]}>
      <NetworkPicture url={url} style={[styles.photo, { [part]: 0 }]}>
        <View style={styles.shade} />
      </NetworkPicture>
    </View>
  );
}

function OrderTitle({ orderId, itemBundle }: { orderId: string; itemBundle: ItemBundle }) {
  return (
    <Tappable role="link" onPress={() => openItemBundle(itemBundle)} style={styles.row}>
      <View style={styles.texts}>
        <ZText type="titleMedium" numberOfLines={scaledLines(1)}>
          {itemBundle.title}
        </ZText>
        <ZText type="bodySmall">{t("order_id", { args: [orderId] })}</ZText>
      </View>
      <ZIcon icon={icons.forward} size={14} color={grey[500]} />
    </Tappable>
  );
}

interface OrderOtherUserDetailsBarProps {
  user: User;
  onConversation?: () => void;
}

function OrderOtherUserDetailsBar({ user, onConversation }: OrderOtherUserDetailsBarProps) {
  return (
    <View style={styles.person}>
      <UserCard user={user} isCompact>
        {onConversation && (
          <RoundedIconButton
            icon={icons.conversation}
            label={t("messages")}
            onTap={onConversation}
          />
        )}
      </UserCard>
    </View>
  );
}

/**
 * The app bar comes before ScrollPage in the tree, so it needs zIndex to be drawn above it, and
 * box-none lets touches beside its button through to the page. In photo the height must stay
 * photoHeight whatever the part's own height is, or the slices would no longer fit together.
 */
const styles = StyleSheet.create({
  appBar: {
    position: "absolute",
    zIndex: 1,
    left: 4,
    height: material.appBar.height,
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    pointerEvents: "box-none",
  },
  photoPart: { overflow: "hidden", backgroundColor: grey[500] },
  photo: { position: "absolute", left: 0, right: 0, height: photoHeight, filter: "blur(2px)" },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: withOpacity("#000000", 0.4) },
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 64,
    paddingHorizontal: 16,
    paddingVertical: 10,
    backgroundColor: colors.white,
  },
  person: {
    justifyContent: "center",
    minHeight: 64,
    paddingHorizontal: 16,
    paddingVertical: 10,
    backgroundColor: colors.white,
  },
  texts: { flex: 1, gap: 2 },
});

import { StyleSheet, View } from "react-native";
import { openItemBundle } from "@/app/bundles/bundle_overview_view";
import { BundleItemsIcon } from "@/app/listings/bundle_items_icon";
import { EscrowAction } from "@/core/data/models/escrow_action";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { Divider } from "@/packages/zarnel_ui/divider";
import { icons } from "@/packages/zarnel_ui/icons";
import { LoadingLine } from "@/packages/zarnel_ui/loading_line";
import type { Target } from "@/packages/zarnel_ui/showcases/show_once";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ChatEscrowActionButton } from "./chat_escrow_action_button";
import { ConversationBloc } from "./conversation_bloc";
import { BuynowShowcase } from "./conversation_showcase";

interface BuyNowAppBarBottomProps {
  isScrolling: boolean;
  /** The button that tells about the other person, to be pointed out to new sellers. */
  userInfo: Target;
}

/** The purchase's button is hidden while the list scrolls. */
export function BuyNowAppBarBottom({ isScrolling, userInfo }: BuyNowAppBarBottomProps) {
  const { itemBundle, escrowAction } = useBlocState(
    ConversationBloc,
    (state) => state.conversation,
  );
  const userName = useBlocState(ConversationBloc, (state) => state.user.name);
  const isInitialised = useBlocState(ConversationBloc, (state) => state.isInitialised);
  const hasFailed = useBlocState(ConversationBloc, (state) => state.futureFailure !== undefined);
  if (!isInitialised) return hasFailed ? <Divider /> : <LoadingLine />;

  const { title, image, itemsCount } = itemBundle;
  return (
    <View>
      <Divider />
      <Tappable role="link" onPress={() => openItemBundle(itemBundle)} style={styles.row}>
        <View style={styles.picture}>
          <BundleItemsIcon imageUrl={image} itemsCount={itemsCount} countFontSize={14} />
        </View>
        <ZText type="titleSmall" numberOfLines={1} style={styles.title}>
          {title}
        </ZText>
        <ZIcon icon={icons.forward} size={30} color={grey[500]} />
      </Tappable>
      {!isScrolling && escrowAction !== EscrowAction.none && (
        <View style={styles.action}>
          {escrowAction === EscrowAction.sell ? (
            <BuynowShowcase sellerName={userName} userInfo={userInfo}>
              <ChatEscrowActionButton />
            </BuynowShowcase>
          ) : (
            <ChatEscrowActionButton />
          )}
        </View>
      )}
      <Divider />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 54,
    paddingVertical: 6,
    paddingHorizontal: 16,
  },
  picture: { width: 42, height: 42 },
  title: { flex: 1 },
  action: { marginHorizontal: 10, marginBottom: 10 },
});

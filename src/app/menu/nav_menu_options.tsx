import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import { PusherBloc, type PusherState } from "@/app/session/pusher_bloc";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import { settings } from "@/core/settings";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { icons } from "@/packages/zarnel_ui/icons";
import { primary, zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { showDeveloperEnvironments } from "./developer_environments";
import { NavMenuOption, UserMenuIcon } from "./nav_menu_option";
import { openFromMenu } from "./open_from_menu";

const unreadOf = (state: PusherState) => state.unreadConversations;

/** Signed-out people are asked to sign in on the way. */
export function NavMenuOptions({ user }: { user?: AuthenticatedUser }) {
  const unreadConversations = useBlocState(PusherBloc, unreadOf);
  const { pausedAds, activeEscrowOrders, freeAdBoostPromos } = user?.indicators ?? {};
  return (
    <View style={styles.options}>
      <NavMenuOption
        label={t("sell_something")}
        leading={<UserMenuIcon icon={icons.sellSomething} color={zarnelColorsPalette.secondary} />}
        onTap={() => push("/sell")}
      />
      <NavMenuOption
        label="Zarnel Wallet"
        leading={<UserMenuIcon icon={icons.wallet} color={primary.main} />}
        onTap={() => openFromMenu("/payments_overview")}
      />
      <NavMenuOption
        label={t("manage_my_ads")}
        leading={<UserMenuIcon icon={icons.manageAds} color={primary.main} />}
        badgeCount={pausedAds}
        onTap={() => openFromMenu("/manage_ads")}
      />
      <NavMenuOption
        label={t("messages")}
        leading={<UserMenuIcon icon={icons.messages} color={primary.main} />}
        badgeCount={unreadConversations}
        onTap={() => openFromMenu("/conversations")}
      />
      <NavMenuOption
        label={t("favorites")}
        leading={<UserMenuIcon icon={icons.favourites} color={primary.main} />}
        onTap={() => openFromMenu("/favorites")}
      />
      <NavMenuOption
        label={t("saved_searches")}
        leading={<UserMenuIcon icon={icons.savedSearches} color={primary.main} />}
        onTap={() => openFromMenu("/saved_searches")}
      />
      <NavMenuOption
        label={t("transactions")}
        leading={<UserMenuIcon icon={icons.transactions} color={primary.main} />}
        badgeCount={activeEscrowOrders}
        onTap={() => openFromMenu("/payments_overview")}
      />
      <NavMenuOption
        label={t("boosted_ads")}
        leading={<UserMenuIcon icon={icons.boost} color={primary.main} />}
        badgeCount={freeAdBoostPromos}
        onTap={() => openFromMenu("/boosted_ads")}
      />
      {settings.isStagingBuild && (
        <View style={styles.developer}>
          <NavMenuOption
            label={t("developer_settings")}
            leading={<UserMenuIcon icon={icons.developer} />}
            onTap={showDeveloperEnvironments}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  options: { paddingTop: 4, backgroundColor: zarnelColorsPalette.white },
  developer: { marginTop: 5 },
});

import { BundleManagerCubit } from "@/app/bundles/bundle_manager_cubit";
import { CategoriesBloc } from "@/app/categories/categories_bloc";
import { GlobalMessagesBloc } from "@/app/common/global_messages_bloc";
import { AppConfigurationBloc } from "@/app/configuration/app_configuration_bloc";
import { DeepLinkBloc } from "@/app/deep_links/deep_link_bloc";
import { RecentCategoriesCubit } from "@/app/home/recent_categories_cubit";
import { RateAppBloc } from "@/app/rate_app/rate_app_bloc";
import { SavedSearchesBloc } from "@/app/search/saved_searches/saved_searches_bloc";
import { ActiveAdsBloc } from "@/app/selling/own_listings/active_ads_bloc";
import { DisabledAdsManagerBloc } from "@/app/selling/own_listings/disabled_ads_manager_bloc";
import { ManageAdsBloc } from "@/app/selling/own_listings/manage_ads_bloc";
import { RestorableSellFlowBloc } from "@/app/selling/restorable_sell_flow_bloc";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { FirebaseNotificationsBloc } from "@/app/session/firebase_notifications_bloc";
import { NotificationsBloc } from "@/app/session/notifications_bloc";
import { PusherBloc } from "@/app/session/pusher_bloc";
import { provide, provideExisting } from "@/packages/bloc/provide";
import type { Provided } from "@/packages/bloc/scope";

const atOnce = { atOnce: true };

/**
 * The app-wide containers, made anew for every environment. The order matters: those made at once
 * start in it, and a container may read the ones above it.
 */
export const appContainers = (globalMessages: GlobalMessagesBloc): readonly Provided[] => [
  provide(AppConfigurationBloc, () => new AppConfigurationBloc()),
  provideExisting(GlobalMessagesBloc, globalMessages),
  provide(NotificationsBloc, () => new FirebaseNotificationsBloc(), atOnce),
  provide(
    AuthenticationBloc,
    (read) => new AuthenticationBloc(read(NotificationsBloc), globalMessages),
    atOnce,
  ),
  provide(PusherBloc, (read) => new PusherBloc(read(AuthenticationBloc)), atOnce),
  // At once: a link may come before anything is drawn.
  provide(
    DeepLinkBloc,
    (read) => new DeepLinkBloc(read(NotificationsBloc), read(AuthenticationBloc)),
    atOnce,
  ),
  provide(CategoriesBloc, () => new CategoriesBloc(), atOnce),
  provide(
    RecentCategoriesCubit,
    (read) => new RecentCategoriesCubit(read(AuthenticationBloc)),
    atOnce,
  ),
  provide(RateAppBloc, () => new RateAppBloc()),
  provide(SavedSearchesBloc, () => new SavedSearchesBloc()),
  // At once: whoever signs out is forgotten, also where no form was opened.
  provide(
    RestorableSellFlowBloc,
    (read) => new RestorableSellFlowBloc(read(AuthenticationBloc)),
    atOnce,
  ),
  provide(ActiveAdsBloc, () => new ActiveAdsBloc()),
  provide(DisabledAdsManagerBloc, () => new DisabledAdsManagerBloc()),
  provide(
    ManageAdsBloc,
    (read) =>
      new ManageAdsBloc(
        read(AuthenticationBloc),
        read(ActiveAdsBloc),
        read(DisabledAdsManagerBloc),
      ),
  ),
  // At once as well: no bundle may have been looked at.
  provide(BundleManagerCubit, (read) => new BundleManagerCubit(read(AuthenticationBloc)), atOnce),
];

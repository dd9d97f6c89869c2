import { AppConfigurationBloc } from "@/app/common/blocs/app_configuration_bloc";
import { AuthenticationBloc } from "@/app/common/blocs/authentication_bloc";
import { CategoriesBloc } from "@/app/common/blocs/categories_bloc";
import { FirebaseNotificationsBloc } from "@/app/common/blocs/firebase_notifications_bloc";
import { GlobalMessagesBloc } from "@/app/common/blocs/global_messages_bloc";
import { NotificationsBloc } from "@/app/common/blocs/notifications_bloc";
import { PusherBloc } from "@/app/common/blocs/pusher_bloc";
import { RateAppBloc } from "@/app/common/blocs/rate_app_bloc";
import { RecentCategoriesCubit } from "@/app/common/blocs/recent_categories_cubit";
import { SavedSearchesBloc } from "@/app/user/saved_searches/saved_searches_bloc";
import { type Provided, provide, provideExisting } from "@/packages/bloc/provide";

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
  provide(CategoriesBloc, () => new CategoriesBloc(), atOnce),
  provide(RecentCategoriesCubit, () => new RecentCategoriesCubit(), atOnce),
  provide(RateAppBloc, () => new RateAppBloc()),
  provide(SavedSearchesBloc, () => new SavedSearchesBloc()),
];

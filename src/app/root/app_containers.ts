import { CategoriesBloc } from "@/app/common/blocs/categories_bloc";
import { GlobalMessagesBloc } from "@/app/common/blocs/global_messages_bloc";
import { type Provided, provide, provideExisting } from "@/packages/bloc/provide";

/**
 * The app-wide containers, made anew for every environment. The order matters: those made at once
 * start in it, and a container may read the ones above it.
 */
export const appContainers = (globalMessages: GlobalMessagesBloc): readonly Provided[] => [
  provideExisting(GlobalMessagesBloc, globalMessages),
  provide(CategoriesBloc, () => new CategoriesBloc(), { atOnce: true }),
];

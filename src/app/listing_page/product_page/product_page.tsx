import { StatusBar, StyleSheet, View } from "react-native";
import { tellFailure } from "@/app/common/tell_failure";
import type { ProductNavigationData } from "@/app/listings/product_navigation_data";
import { FloatingNavigationMenu } from "@/app/menu/navigation_menu/floating_navigation_menu";
import { useClosePage, useReplacePage } from "@/app/routing/use_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { useVisitorChange } from "@/app/session/visitor";
import { Listing } from "@/core/data/models/listing";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ResourceNotFoundFailure } from "@/packages/zarnel_api/api_exception";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { PageButtons } from "../parts/page_buttons";
import { createFavoriteBloc } from "./create_favorite_bloc";
import { FavoriteBloc } from "./favorite_bloc";
import { BottomStatusAnnouncements } from "./owner/bottom_status_announcements";
import { ProductBloc } from "./product_bloc";
import { LoadProduct, ReLoadProduct } from "./product_event";
import { ProductLoaded, UnavailableProduct } from "./product_state";
import { ProductView } from "./product_view";

interface Props {
  opened: ProductNavigationData;
  /** Set when the page is swiped through with others: the menu belongs to all of them, and so does closing. */
  isOneOfMany?: boolean;
}

export function ProductPage({ opened, isOneOfMany = false }: Props) {
  return (
    <Provide
      all={[
        provide(ProductBloc, (read) => new ProductBloc(read(AuthenticationBloc), opened)),
        provide(FavoriteBloc, createFavoriteBloc),
      ]}
    >
      <StatusBar barStyle="dark-content" />
      <View style={styles.page}>
        {!isOneOfMany && <FloatingNavigationMenu />}
        <Content isOneOfMany={isOneOfMany} />
      </View>
      <BottomStatusAnnouncements />
    </Provide>
  );
}

function Content({ isOneOfMany }: { isOneOfMany: boolean }) {
  const bloc = useBloc(ProductBloc);
  const state = useBlocState(ProductBloc);
  const close = useClosePage();
  const replace = useReplacePage();
  useVisitorChange(() => bloc.add(new ReLoadProduct(() => {})));
  useBlocListener(ProductBloc, async (previous, next) => {
    const { exception } = next;
    if (!exception) return;
    const isUnavailable = next instanceof UnavailableProduct;
    if (isUnavailable && isOneOfMany) return; // The page itself tells.
    if (isUnavailable && previous instanceof ProductLoaded && (await bloc.wasSold())) {
      replace("/sold_product", { listing: Listing.withOnlyId(bloc.opened.id) });
      return;
    }
    tellFailure(exception);
    if (isUnavailable) close();
  });
  if (state instanceof UnavailableProduct && isOneOfMany) {
    const { exception } = state;
    const isGone = exception instanceof ResourceNotFoundFailure;
    const retry = () => bloc.add(new LoadProduct(bloc.opened.id));
    return (
      <View style={styles.failure}>
        <RetryBlock message={exception.message} onRetry={isGone ? undefined : retry} />
        <PageButtons />
      </View>
    );
  }
  return <ProductView state={state} />;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  failure: { flex: 1, justifyContent: "center" },
});

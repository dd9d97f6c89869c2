import { DefaultTheme, type InitialState, NavigationContainer } from "@react-navigation/native";
import type { NativeStackNavigationOptions } from "@react-navigation/native-stack";
import { useEffect, useState } from "react";
import { firstPictures } from "@/app/home/home_containers";
import { ProductPage } from "@/app/listing_page/pages";
import { navigation, onPagesChanged, type PageParams } from "@/app/routing/app_router";
import type { PageRow } from "@/app/routing/page_row";
import { type UnnamedPage, unnamedPage } from "@/app/routing/unnamed_page";
import { AutocompleteSearchPage } from "@/app/search/autocomplete_search/open_autocomplete_search_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { AppEnvironment } from "@/core/environment/app_environment";
import { locate } from "@/core/locator";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { OverlayView } from "@/packages/zarnel_ui/overlays/overlay_host";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { fetchAllCode } from "@/platform/all_code";
import { pageAddresses } from "./page_addresses";
import { createPageStack } from "./page_stack";
import { RoutePage } from "./route_page";
import { routes } from "./routes";

const Stack = createPageStack<Record<string, PageParams | undefined>>();

/** What is seen below a page, behind the phone's own buttons. */
const theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, background: zarnelColorsPalette.white },
};

const appearances: Record<NonNullable<PageRow["appears"]>, NativeStackNavigationOptions> = {
  slides: {},
  atOnce: { animation: "none" },
  overThePageBelow: { animation: "fade", presentation: "transparentModal" },
};

/** The address in the browser is where the app starts; after a change of country or language it is home. */
let startedIn: AppEnvironment | undefined;
export const atHome: InitialState = { routes: [{ name: "/" }] };

/** By then the first page is there, and the connection free, unless home is still waiting. */
const firstPageMs = 1500;

/** Most people open a listing next, or search. A failure shows when they do. */
async function prepareWhatIsLikely(isSignedIn: boolean): Promise<void> {
  await firstPictures;
  const likely = [ProductPage, AutocompleteSearchPage, OverlayView];
  await Promise.all(likely.map((next) => next.prepare().catch(() => {})));
  if (isSignedIn) fetchAllCode();
}

export function AppPages({ first }: { first?: InitialState }) {
  const [environment] = useState(() => locate("environment"));
  const [initialState] = useState(
    () => first ?? (startedIn && startedIn !== environment ? atHome : undefined),
  );
  const isSignedIn = useBlocState(AuthenticationBloc, ({ user }) => user !== undefined);
  useEffect(() => {
    startedIn = environment;
    const timer = setTimeout(prepareWhatIsLikely, firstPageMs, isSignedIn);
    return () => clearTimeout(timer);
  }, [environment, isSignedIn]);

  return (
    <NavigationContainer
      ref={navigation}
      initialState={initialState}
      linking={pageAddresses}
      documentTitle={{ enabled: false }}
      theme={theme}
      onReady={onPagesChanged}
      onStateChange={onPagesChanged}
    >
      <Stack.Navigator initialRouteName="/" screenOptions={{ headerShown: false }}>
        {Object.entries(routes).map(([name, { appears = "slides" }]) => (
          <Stack.Screen
            key={name}
            name={name}
            component={RoutePage}
            options={appearances[appears]}
          />
        ))}
        <Stack.Screen
          name={unnamedPage}
          component={RoutePage}
          options={({ route }) => ({ animation: animationOf(route.params?.args as UnnamedPage) })}
        />
      </Stack.Navigator>
    </NavigationContainer>
  );
}

function animationOf(page?: UnnamedPage): NativeStackNavigationOptions["animation"] {
  if (page?.fullscreenDialog) return "slide_from_bottom";
  return page?.fadesIn ? "fade" : "default";
}

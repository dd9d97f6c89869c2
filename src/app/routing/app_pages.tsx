import { NavigationContainer, type RouteProp } from "@react-navigation/native";
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from "@react-navigation/native-stack";
import { Suspense } from "react";
import { StyleSheet, View } from "react-native";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { navigation, type PageParams, settleLeftPages } from "./app_router";
import { pageLinks } from "./page_links";
import type { RouteName } from "./route_arguments";
import { type Route, routes } from "./routes";
import { UnbuiltPage } from "./unbuilt_page";

const Stack = createNativeStackNavigator<Record<string, PageParams | undefined>>();

const appearances: Record<NonNullable<Route["appears"]>, NativeStackNavigationOptions> = {
  slides: {},
  atOnce: { animation: "none" },
  overThePageBelow: { animation: "fade", presentation: "transparentModal" },
};

/** The app's pages, one on top of the other, home at the bottom. */
export function AppPages() {
  return (
    <NavigationContainer
      ref={navigation}
      linking={pageLinks}
      documentTitle={{ formatter: () => "Zarnel" }}
      onStateChange={settleLeftPages}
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
      </Stack.Navigator>
    </NavigationContainer>
  );
}

function RoutePage({ route }: { route: RouteProp<Record<string, PageParams | undefined>> }) {
  const { page } = routes[route.name as RouteName] as Route<unknown>;
  return (
    <Suspense fallback={<View style={styles.loading} />}>
      {page ? page(route.params?.args) : <UnbuiltPage name={route.name} />}
    </Suspense>
  );
}

const styles = StyleSheet.create({
  loading: { flex: 1, backgroundColor: zarnelColorsPalette.white },
});

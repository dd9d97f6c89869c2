import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type EventMapBase,
  type ParamListBase,
  type StackNavigationState,
  StackRouter,
  useNavigationBuilder,
} from "@react-navigation/native";
import type {
  createNativeStackNavigator,
  NativeStackNavigationOptions,
} from "@react-navigation/native-stack";
import { StyleSheet, View, type ViewStyle } from "react-native";

type Props = DefaultNavigatorOptions<
  ParamListBase,
  string | undefined,
  StackNavigationState<ParamListBase>,
  NativeStackNavigationOptions,
  EventMapBase,
  unknown
>;

/** The open pages, one on top of the other. A page below keeps its size, and so the place it is scrolled to. */
function PageStack(props: Props) {
  const { state, descriptors, render } = useNavigationBuilder(StackRouter, props);
  const optionsOf = (key: string) =>
    descriptors[key]?.options as NativeStackNavigationOptions | undefined;
  const lowestInSight = state.routes.findLastIndex(
    ({ key }) => optionsOf(key)?.presentation !== "transparentModal",
  );
  return render(
    <View style={styles.stack}>
      {state.routes.map(({ key }, index) => (
        <View
          key={key}
          {...{ inert: index !== state.index }}
          aria-hidden={index !== state.index}
          style={[StyleSheet.absoluteFill, index < lowestInSight && styles.covered]}
        >
          {descriptors[key]?.render()}
        </View>
      ))}
    </View>,
  );
}

export const createPageStack = createNavigatorFactory(
  PageStack,
) as unknown as typeof createNativeStackNavigator;

const styles = StyleSheet.create({
  stack: { flex: 1 },
  covered: { visibility: "hidden" } as ViewStyle,
});

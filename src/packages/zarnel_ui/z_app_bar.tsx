import { NavigationContext, NavigationRouteContext } from "@react-navigation/native";
import { type ReactNode, useContext, useState } from "react";
import { StatusBar, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { lookup } from "@/packages/localization/localization";
import { IconButton } from "./controls/icon_button";
import { icons } from "./icons";
import { material } from "./tokens/material";
import { zThemeData } from "./tokens/theme";
import { usePageTitle } from "./use_page_title";
import { ZText } from "./z_text";

interface ZAppBarProps {
  /** A text names the page in the browser as well; see `usePageTitle` for others. */
  title: ReactNode;
  /** Stands below the title. */
  bottom?: ReactNode;
  actions?: ReactNode;
  hasBackButton?: boolean;
  backgroundColor?: string;
  backIconColor?: string;
  /** "dark" for a light background. */
  statusBarIcons?: "light" | "dark";
  isTitleCentred?: boolean;
}

const theme = zThemeData.appBarTheme;

export function ZAppBar({
  title,
  bottom,
  actions,
  hasBackButton = true,
  backgroundColor = theme.container.backgroundColor,
  backIconColor = theme.icon.color,
  statusBarIcons = "light",
  isTitleCentred = true,
}: ZAppBarProps) {
  usePageTitle(typeof title === "string" ? title : undefined);
  const { top } = useSafeAreaInsets();
  const [actionsWidth, setActionsWidth] = useState(0);
  const side = isTitleCentred && [
    styles.side,
    { minWidth: Math.max(hasBackButton ? height : 0, actionsWidth) },
  ];
  return (
    <View style={{ paddingTop: top, backgroundColor }}>
      <StatusBar barStyle={`${statusBarIcons}-content`} />
      <View style={styles.bar}>
        <View style={side}>{hasBackButton && <BackButton color={backIconColor} />}</View>
        <View style={[styles.title, !isTitleCentred && styles.titleAtStart]}>
          {typeof title === "string" ? (
            <ZText
              role="heading"
              aria-level={1}
              style={[theme.title, isTitleCentred && styles.centred]}
            >
              {title}
            </ZText>
          ) : (
            title
          )}
        </View>
        <View style={[styles.actions, side]}>
          <View
            style={styles.actions}
            onLayout={({ nativeEvent }) => setActionsWidth(nativeEvent.layout.width)}
          >
            {actions}
          </View>
        </View>
      </View>
      {bottom}
    </View>
  );
}

function BackButton({ color }: { color: string }) {
  const navigation = useContext(NavigationContext);
  const page = useContext(NavigationRouteContext);
  const isFirstPage = page !== undefined && navigation?.getState().routes[0]?.key === page.key;
  if (!navigation || isFirstPage) return null;

  const goBack = () => {
    if (navigation.canGoBack()) navigation.goBack();
  };
  return (
    <IconButton
      icon={icons.back}
      label={lookup("back")}
      color={color}
      rippleColor={material.ripple.light}
      onPress={goBack}
      style={styles.back}
    />
  );
}

const { height, titleGap } = material.appBar;

const styles = StyleSheet.create({
  bar: { flexDirection: "row", alignItems: "center", minHeight: height },
  // Both sides are alike, which keeps the title in the middle. React Native adds to the `minWidth` what they grow.
  side: { flexGrow: 1, flexBasis: 0 },
  back: { marginLeft: 4 },
  // What isn't stretched would be as wide as its longest word, and cover the buttons.
  title: { flexShrink: 1, marginHorizontal: 8, marginVertical: 6 },
  centred: { textAlign: "center" },
  titleAtStart: { flexGrow: 1, alignItems: "flex-start", marginHorizontal: titleGap },
  actions: { flexDirection: "row", justifyContent: "flex-end" },
});

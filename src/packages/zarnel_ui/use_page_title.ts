import { NavigationContext } from "@react-navigation/native";
import { useContext, useEffect } from "react";
import { setScreenTitle } from "@/platform/screen";

/**
 * Names the page that this view stands in, for the browser's tabs and the phone's screen reader. Home has no
 * name but the app's.
 */
export function usePageTitle(title: string | undefined): void {
  const navigation = useContext(NavigationContext);
  useEffect(() => {
    if (title === undefined || !navigation) return undefined;
    const show = () => setScreenTitle(title);
    if (navigation.isFocused()) show();
    return navigation.addListener("focus", show);
  }, [navigation, title]);
}

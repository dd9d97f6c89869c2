import { useState } from "react";
import { Linking } from "react-native";
import { WebView, type WebViewMessageEvent } from "react-native-webview";
import { appLink } from "./app_link";
import { offerChannel, pageAfterChannel } from "./page_after_channel";
import type { WebPageProps } from "./web_page_props";

export function WebPage(props: WebPageProps) {
  const { address, headers, channel, postsAtOnce, style } = props;
  const { onMessage, onLoaded, onFailed, onNavigate } = props;
  // Android may end what draws the page, which then begins anew.
  const [timesEnded, setTimesEnded] = useState(0);
  // Scripts that are injected run at some time after the page's own first ones.
  const source =
    channel && postsAtOnce
      ? { html: pageAfterChannel(address, headers ?? {}, channel), baseUrl: address }
      : { uri: address, headers };

  const listen = ({ nativeEvent }: WebViewMessageEvent) => {
    if (originOf(nativeEvent.url) === originOf(address)) onMessage?.(nativeEvent.data);
  };

  const staysInside = (url: string) => {
    const link = appLink(url);
    if (link) Linking.openURL(link).catch(() => {});
    return link === undefined;
  };

  return (
    <WebView
      key={timesEnded}
      onRenderProcessGone={() => setTimesEnded(timesEnded + 1)}
      originWhitelist={everywhere}
      onShouldStartLoadWithRequest={({ url }) => staysInside(url)}
      source={source}
      style={style}
      injectedJavaScriptBeforeContentLoaded={channel && offerChannel(channel)}
      onMessage={listen}
      onLoadEnd={onLoaded}
      onError={onFailed}
      onNavigationStateChange={({ url }) => onNavigate?.(url)}
    />
  );
}

/**
 * Otherwise react-native-webview 13.16 itself opens other apps, and only those that the app's manifest names.
 * Try without this when it is updated.
 */
const everywhere = ["*"];

function originOf(address: string): string | undefined {
  try {
    return new URL(address).origin;
  } catch {
    return undefined;
  }
}

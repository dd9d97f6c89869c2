import { WebView, type WebViewMessageEvent } from "react-native-webview";
import { offerChannel, pageAfterChannel } from "./page_after_channel";
import type { WebPageProps } from "./web_page_props";

/** A page of the web inside the app. */
export function WebPage(props: WebPageProps) {
  const { address, headers, channel, postsAtOnce, onMessage, onLoaded, onNavigate, style } = props;
  // Scripts that are injected run at some time after the page's own first ones.
  const source =
    channel && postsAtOnce
      ? { html: pageAfterChannel(address, headers ?? {}, channel), baseUrl: address }
      : { uri: address, headers };

  const listen = ({ nativeEvent }: WebViewMessageEvent) => {
    if (originOf(nativeEvent.url) === originOf(address)) onMessage?.(nativeEvent.data);
  };

  return (
    <WebView
      source={source}
      style={style}
      injectedJavaScriptBeforeContentLoaded={channel && offerChannel(channel)}
      onMessage={listen}
      onLoadEnd={onLoaded}
      onNavigationStateChange={({ url }) => onNavigate?.(url)}
    />
  );
}

function originOf(address: string): string | undefined {
  try {
    return new URL(address).origin;
  } catch {
    return undefined;
  }
}

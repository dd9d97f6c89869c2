import { WebView, type WebViewMessageEvent } from "react-native-webview";
import type { WebPageProps } from "./web_page_props";

/** A page of the web inside the app. */
export function WebPage(props: WebPageProps) {
  const { address, headers, channel, onMessage, onLoaded, onNavigate, style } = props;

  const listen = ({ nativeEvent }: WebViewMessageEvent) => {
    if (originOf(nativeEvent.url) === originOf(address)) onMessage?.(nativeEvent.data);
  };

  return (
    <WebView
      source={{ uri: address, headers }}
      style={style}
      injectedJavaScriptBeforeContentLoaded={channel && offerChannel(channel)}
      onMessage={listen}
      onLoadEnd={onLoaded}
      onNavigationStateChange={({ url }) => onNavigate?.(url)}
    />
  );
}

const offerChannel = (name: string) => `
  window[${JSON.stringify(name)}] = {
    postMessage: (text) => window.ReactNativeWebView.postMessage(String(text)),
  };
  true;
`;

function originOf(address: string): string | undefined {
  try {
    return new URL(address).origin;
  } catch {
    return undefined;
  }
}

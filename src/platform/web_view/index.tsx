import { useEffect, useRef } from "react";
import { View } from "react-native";
import type { WebPageProps } from "./web_page_props";

export function WebPage(props: WebPageProps) {
  const { address, channel, onMessage, onLoaded, onNavigate, title, style } = props;
  const frame = useRef<HTMLIFrameElement>(null);

  useEffect(() => {
    const { origin } = new URL(address, location.href);
    const listen = ({ source, origin: sender, data }: MessageEvent) => {
      const isOurs = source === frame.current?.contentWindow && sender === origin;
      if (isOurs && channel && data?.channel === channel) onMessage?.(String(data.message));
    };
    window.addEventListener("message", listen);
    return () => window.removeEventListener("message", listen);
  }, [address, channel, onMessage]);

  const loaded = () => {
    const current = addressOf(frame.current);
    if (current) onNavigate?.(current);
    onLoaded?.();
  };

  return (
    <View style={[{ flex: 1 }, style]}>
      <iframe
        ref={frame}
        src={address}
        title={title ?? new URL(address, location.href).hostname}
        onLoad={loaded}
        style={{ flex: 1, border: 0, width: "100%", height: "100%" }}
      />
    </View>
  );
}

function addressOf(frame: HTMLIFrameElement | null): string | undefined {
  try {
    return frame?.contentWindow?.location.href;
  } catch {
    return undefined;
  }
}

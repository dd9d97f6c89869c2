import type { StyleProp, ViewStyle } from "react-native";

export interface WebPageProps {
  address: string;
  /** Sent with the first request. A browser can't add any. */
  headers?: Record<string, string>;
  /**
   * The name of an object that the page finds in its window, whose `postMessage(text)` reaches
   * `onMessage`. In a browser the page posts `{ channel, message }` to its parent window instead.
   */
  channel?: string;
  /** Set for a page that posts while it loads, not only once somebody has used it. */
  postsAtOnce?: boolean;
  /** Called for pages of the address's own origin only. */
  onMessage?: (message: string) => void;
  onLoaded?: () => void;
  /** Called when a page can't be had. A browser says so in its place. */
  onFailed?: () => void;
  /** Called with every address that the page moves on to, in a browser only with those of the app's origin. */
  onNavigate?: (address: string) => void;
  title?: string;
  style?: StyleProp<ViewStyle>;
}

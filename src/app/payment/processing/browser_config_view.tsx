import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { BrowserConfig } from "@/core/data/models/browser_config";
import { locate } from "@/core/locator";
import { ExceptionHandler } from "@/core/logging/exception_handler";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { WebPage } from "@/platform/web_view";

interface BrowserConfigViewProps {
  onBrowserConfig: (config: BrowserConfig) => void;
}

/**
 * Finds out what banks want to know of the browser in which they ask who is paying. A page that takes
 * payments shows it instead of its form until it has that.
 */
export function BrowserConfigView(props: BrowserConfigViewProps) {
  const [attempt, setAttempt] = useState(1);
  return <Collector key={attempt} {...props} onRetry={() => setAttempt(attempt + 1)} />;
}

const patienceMs = 15_000;

function Collector({ onBrowserConfig, onRetry }: BrowserConfigViewProps & { onRetry: () => void }) {
  /** Null when nobody is signed in any more. */
  const [token, setToken] = useState<string | null>();
  const [failure, setFailure] = useState<string>();

  useEffect(() => {
    const timer = setTimeout(() => setFailure("something_went_wrong"), patienceMs);
    locate("repository")
      .getToken()
      .then(
        (stored) => setToken(stored ?? null),
        () => setFailure("Fail setting up browser configuration"),
      );
    return () => clearTimeout(timer);
  }, []);

  const read = (message: string) => {
    try {
      onBrowserConfig(BrowserConfig.fromJson(message));
    } catch (error) {
      new ExceptionHandler(locate("logger")).report(error);
    }
  };

  if (token === null) return null;
  if (failure) return <RetryBlock message={failure} onRetry={onRetry} />;
  return (
    <View style={styles.view}>
      <CentredSpinner />
      {token && (
        <View style={styles.web}>
          <WebPage
            address={locate("environment").browserInfoUrl}
            headers={{ ...headersOfPages(), Authorization: `Bearer ${token}` }}
            channel="messageHandler"
            postsAtOnce
            onMessage={read}
          />
        </View>
      )}
    </View>
  );
}

/** The web view tells itself what it is and takes: that is what banks want to know. */
function headersOfPages() {
  const { Accept: _, "user-agent": __, ...headers } = locate("headers");
  return headers;
}

const styles = StyleSheet.create({
  view: { flex: 1 },
  // A web view runs its page only while it is shown.
  web: { position: "absolute", width: 1, height: 1 },
});

import { Component, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { locate } from "@/core/locator";
import { ExceptionHandler } from "@/core/logging/exception_handler";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { reload } from "@/platform/reload";

interface State {
  hasFailed: boolean;
}

/**
 * A page that can't be drawn, or whose code can't be fetched, takes no other page down with it. What
 * fails above the pages, such as a sheet, leaves at least this.
 */
export class PageBoundary extends Component<{ children: ReactNode }, State> {
  override state: State = { hasFailed: false };

  static getDerivedStateFromError(): State {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown): void {
    new ExceptionHandler(locate("logger")).report(error);
  }

  override render() {
    return this.state.hasFailed ? this.renderFailure() : this.props.children;
  }

  protected renderFailure(): ReactNode {
    return (
      <View style={styles.page}>
        <RetryBlock message="something_went_wrong" onRetry={this.retry} />
      </View>
    );
  }

  private readonly retry = () => {
    this.setState({ hasFailed: false });
    void reload();
  };
}

/** A part that its page can do without: when it fails, it is gone. */
export class OptionalPart extends PageBoundary {
  protected override renderFailure(): ReactNode {
    return null;
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: "center", backgroundColor: zarnelColorsPalette.white },
});

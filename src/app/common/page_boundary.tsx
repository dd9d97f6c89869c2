import { Component, type ReactNode } from "react";
import { locate } from "@/core/locator";
import { ExceptionHandler } from "@/core/logging/exception_handler";
import { RetryPage } from "@/packages/zarnel_ui/feedback/retry_page";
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
    return <RetryPage message="something_went_wrong" onRetry={this.retry} />;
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

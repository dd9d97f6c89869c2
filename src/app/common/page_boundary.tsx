import { Component, type ReactNode } from "react";
import { filter, type Subscription } from "rxjs";
import { locate } from "@/core/locator";
import { ExceptionHandler } from "@/core/logging/exception_handler";
import { byItself, nextTry } from "@/packages/zarnel_ui/feedback/next_try";
import { connectivity } from "@/platform/connectivity";
import { reload } from "@/platform/reload";
import { FailedPage } from "./failed_page";

interface State {
  hasFailed: boolean;
}

/**
 * A page that can't be drawn, or whose code can't be fetched, takes no other page down with it. What
 * fails above the pages, such as a sheet, leaves at least this.
 */
export class PageBoundary extends Component<{ children: ReactNode }, State> {
  override state: State = { hasFailed: false };
  private readonly chances: Subscription[] = [];
  private wasTriedAgain = false;

  static getDerivedStateFromError(): State {
    return { hasFailed: true };
  }

  override componentDidMount(): void {
    this.chances.push(
      connectivity.pipe(filter(Boolean)).subscribe(() => this.retry()),
      nextTry.subscribe(() => {
        this.wasTriedAgain ||= this.state.hasFailed;
        this.retry();
      }),
    );
  }

  override componentWillUnmount(): void {
    for (const chance of this.chances) chance.unsubscribe();
  }

  override componentDidCatch(error: unknown): void {
    new ExceptionHandler(locate("logger")).report(error);
    // The code may be gone with the last version of the app.
    if (this.wasTriedAgain) void reload();
  }

  override render() {
    return this.state.hasFailed ? this.renderFailure() : this.props.children;
  }

  protected renderFailure(): ReactNode {
    return <FailedPage message="something_went_wrong" onRetry={byItself} />;
  }

  private retry() {
    if (this.state.hasFailed) this.setState({ hasFailed: false });
  }
}

/** A part that its page can do without: when it fails, it is gone until there is another chance. */
export class OptionalPart extends PageBoundary {
  protected override renderFailure(): ReactNode {
    return null;
  }
}

import { Cubit } from "@/packages/bloc/cubit";
import { icons } from "../icons";
import { zarnelColorsPalette as colors, grey } from "../tokens/colors";

export interface Snackbar {
  readonly message: string;
  readonly icon?: { readonly codePoint: number; readonly color: string };
  readonly action?: { readonly label: string; readonly onPress: () => void };
  readonly durationMs: number;
}

class VisibleSnackbar extends Cubit<Snackbar | undefined> {
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    super(undefined);
  }

  /** A new snackbar replaces the visible one at once; none wait in a queue. */
  show(snackbar: Snackbar): void {
    clearTimeout(this.timer);
    this.emit(snackbar);
    this.timer = setTimeout(() => this.hide(), snackbar.durationMs);
  }

  hide(): void {
    clearTimeout(this.timer);
    this.emit(undefined);
  }

  /** Resolves when nothing is said any more. */
  isGone(): Promise<void> {
    return new Promise((resolve) => {
      const listening = this.stream.subscribe((snackbar) => {
        if (snackbar) return;
        listening.unsubscribe();
        resolve();
      });
    });
  }

  /** Once somebody tries again, what went wrong before is no news any more. */
  hideError(): void {
    if (this.state?.icon?.codePoint === icons.error) this.hide();
  }
}

export const visibleSnackbar = new VisibleSnackbar();

interface Dismissal {
  dismissLabel?: string;
  onDismissClick?: () => void;
}

const actionOf = ({ dismissLabel = "OK", onDismissClick }: Dismissal) =>
  onDismissClick && { label: dismissLabel, onPress: onDismissClick };

/** All texts come translated. */
export const ZarnelSnackbar = {
  info(
    message: string,
    { durationInMs = 3000, ...dismissal }: Dismissal & { durationInMs?: number } = {},
  ): void {
    visibleSnackbar.show({
      message,
      icon: { codePoint: icons.info, color: grey.main },
      action: actionOf(dismissal),
      durationMs: durationInMs,
    });
  },

  success(
    message: string,
    { durationInMs = 3000, ...dismissal }: Dismissal & { durationInMs?: number } = {},
  ): void {
    visibleSnackbar.show({
      message,
      icon: { codePoint: icons.checkCircle, color: colors.success },
      action: actionOf(dismissal),
      durationMs: durationInMs,
    });
  },

  /** Its action is labelled "OK" in every language. */
  error(message: string, { onDismissClick }: Pick<Dismissal, "onDismissClick"> = {}): void {
    visibleSnackbar.show({
      message,
      icon: { codePoint: icons.error, color: colors.error },
      action: actionOf({ onDismissClick }),
      durationMs: 8000,
    });
  },

  alert(message: string): void {
    visibleSnackbar.show({
      message,
      icon: { codePoint: icons.alert, color: colors.warning },
      durationMs: 3000,
    });
  },

  plain(message: string, durationMs: number, dismissal: Dismissal = {}): void {
    visibleSnackbar.show({ message, action: actionOf(dismissal), durationMs });
  },
};

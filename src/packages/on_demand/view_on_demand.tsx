import {
  type ComponentType,
  type FunctionComponent,
  useEffect,
  useEffectEvent,
  useState,
} from "react";
import { nextTry } from "@/packages/zarnel_ui/feedback/next_try";
import { stretchTap } from "@/packages/zarnel_ui/last_tap";

type ViewOnDemand<Props> = FunctionComponent<Props> & {
  /** Loads the code before the view is needed, which then appears at once. */
  prepare: () => Promise<void>;
};

const Nothing = () => null;

/**
 * A view whose code is loaded when it is first shown. It does without React's `lazy`, which draws what
 * has come in steps and may begin anew in between: that would make the view's containers twice, and
 * their requests with them. What can't be loaded fails where the view stands, unless `onMissing` copes.
 */
export function viewOnDemand<Name extends string, Props extends object>(
  load: () => Promise<Record<Name, ComponentType<Props>>>,
  name: Name,
  Placeholder: FunctionComponent<Props> = Nothing,
  onMissing?: (props: Props) => void,
): ViewOnDemand<Props> {
  let loaded: ComponentType<Props> | undefined;
  let loading: Promise<void> | undefined;
  /** What only fails after somebody has tapped "Try again" has missed that tap: it is tried again by itself. */
  const attempt = async (): Promise<void> => {
    let isWantedAgain = false;
    const tries = nextTry.subscribe(() => {
      isWantedAgain = true;
    });
    try {
      loaded = (await load())[name];
    } catch (error) {
      if (!isWantedAgain) throw error;
      return attempt();
    } finally {
      tries.unsubscribe();
    }
  };
  const prepare = async () => {
    if (loaded) return;
    loading ??= attempt().finally(() => {
      loading = undefined;
    });
    await loading;
  };

  function View(props: Props) {
    const [Loaded, setView] = useState(() => loaded);
    const [failure, setFailure] = useState<{ error: unknown }>();
    const fail = useEffectEvent((error: unknown) =>
      onMissing ? onMissing(props) : setFailure({ error }),
    );
    useEffect(() => {
      // The code may have come since the view was drawn without it.
      if (Loaded) return;
      stretchTap(prepare()).then(
        () => setView(() => loaded),
        (error) => fail(error),
      );
    }, [Loaded]);
    if (failure) throw failure.error;
    return Loaded ? <Loaded {...props} /> : <Placeholder {...props} />;
  }
  return Object.assign(View, { prepare });
}

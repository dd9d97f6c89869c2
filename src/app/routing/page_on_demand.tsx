import { type ComponentType, type FunctionComponent, useEffect, useState } from "react";
import { LoadingPage } from "./loading_page";

type PageOnDemand<Props> = FunctionComponent<Props> & {
  /** Loads the code before somebody opens the page, which then appears at once. */
  prepare: () => Promise<void>;
};

/**
 * A page whose code is loaded when it is first opened. It does without React's `lazy`, which draws
 * what has come in steps and may begin anew in between: that would make the page's containers twice,
 * and their requests with them.
 */
export function pageOnDemand<Name extends string, Props extends object>(
  load: () => Promise<Record<Name, ComponentType<Props>>>,
  name: Name,
): PageOnDemand<Props> {
  let loaded: ComponentType<Props> | undefined;
  const prepare = async () => {
    loaded ??= (await load())[name];
  };

  // biome-ignore lint/correctness/noComponentHookFactories: made once for each page, when the app starts
  function Page(props: Props) {
    const [Loaded, setPage] = useState(() => loaded);
    const [failure, setFailure] = useState<{ error: unknown }>();
    useEffect(() => {
      prepare().then(
        () => setPage(() => loaded),
        (error) => setFailure({ error }),
      );
    }, []);
    if (failure) throw failure.error;
    return Loaded ? <Loaded {...props} /> : <LoadingPage />;
  }
  return Object.assign(Page, { prepare });
}

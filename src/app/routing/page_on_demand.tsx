import { type ComponentType, useEffect, useState } from "react";
import { LoadingPage } from "./loading_page";

/**
 * A page whose code is loaded when it is first opened. It does without React's `lazy`, which draws
 * what has come in steps and may begin anew in between: that would make the page's containers twice,
 * and their requests with them.
 */
export function pageOnDemand<Name extends string, Props extends object>(
  load: () => Promise<Record<Name, ComponentType<Props>>>,
  name: Name,
): ComponentType<Props> {
  let loaded: ComponentType<Props> | undefined;

  // biome-ignore lint/correctness/noComponentHookFactories: made once for each page, when the app starts
  return function PageOnDemand(props: Props) {
    const [Page, setPage] = useState(() => loaded);
    const [failure, setFailure] = useState<{ error: unknown }>();
    useEffect(() => {
      if (loaded) return;
      load().then(
        (module) => {
          loaded = module[name];
          setPage(() => loaded);
        },
        (error) => setFailure({ error }),
      );
    }, []);
    if (failure) throw failure.error;
    return Page ? <Page {...props} /> : <LoadingPage />;
  };
}

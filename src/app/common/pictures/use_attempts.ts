import { useEffect, useState } from "react";

const retries = 3;
const pauseMs = 100;

/** Loads a picture again when that fails, up to three times: `attempt` is the key of the view that loads. */
export function useAttempts(url: string | undefined) {
  const [state, setState] = useState({ url, attempt: 0, isWaiting: false });
  const isNew = state.url !== url;
  const attempt = isNew ? 0 : state.attempt;
  const isWaiting = !isNew && state.isWaiting;

  useEffect(() => {
    if (!isWaiting) return undefined;
    const timer = setTimeout(
      () => setState({ url, attempt: attempt + 1, isWaiting: false }),
      pauseMs,
    );
    return () => clearTimeout(timer);
  }, [url, attempt, isWaiting]);

  return {
    attempt,
    hasFailed: !url || attempt > retries,
    onError: () => setState({ url, attempt, isWaiting: true }),
  };
}

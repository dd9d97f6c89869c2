import { useEffect, useState } from "react";

/** Keeps what has just gone for a moment, so that it can move out of sight. */
export function useLingering<T extends object | true>(
  now: T | undefined,
  ms: number,
): { last: T | undefined; isLeaving: boolean } {
  const [last, setLast] = useState(now);
  if (now !== undefined && now !== last) setLast(now);
  const isLeaving = now === undefined && last !== undefined;
  useEffect(() => {
    if (!isLeaving) return undefined;
    const timer = setTimeout(() => setLast(undefined), ms);
    return () => clearTimeout(timer);
  }, [isLeaving, ms]);
  return { last: now ?? last, isLeaving };
}

import { useState } from "react";
import { noteTap } from "../last_tap";

/** Whether a refresh runs, and how to start one. */
export function useRefresh(onRefresh: () => Promise<unknown>) {
  const [isRefreshing, setRefreshing] = useState(false);
  const refresh = async () => {
    noteTap();
    setRefreshing(true);
    try {
      await onRefresh();
    } finally {
      setRefreshing(false);
    }
  };
  return [isRefreshing, refresh] as const;
}

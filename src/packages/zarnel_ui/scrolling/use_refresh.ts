import { useState } from "react";

/** Whether a refresh runs, and how to start one. */
export function useRefresh(onRefresh: () => Promise<unknown>) {
  const [isRefreshing, setRefreshing] = useState(false);
  const refresh = async () => {
    setRefreshing(true);
    try {
      await onRefresh();
    } finally {
      setRefreshing(false);
    }
  };
  return [isRefreshing, refresh] as const;
}

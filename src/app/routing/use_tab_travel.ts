import { useState } from "react";
import { useClosePage, useFollowingAddress } from "./use_page";

interface Tabs {
  tab: number;
  show: (tab: number) => void;
  count: number;
  /** The name of the page's argument that opens it at a tab. */
  argument: string;
}

/** For a page of tabs: its address follows them, and Back leads to the first one before it leaves the page. */
export function useTabTravel({ tab, show, count, argument }: Tabs) {
  const followAddress = useFollowingAddress();
  const closePage = useClosePage();
  // Who came for one tab alone leaves from there.
  const [mayLeave, setMayLeave] = useState(true);

  const select = (index: number) => {
    if (index === tab || index < 0 || index >= count) return;
    show(index);
    setMayLeave(index === 0);
    followAddress({ [argument]: index || undefined });
  };
  return { select, goBack: () => (mayLeave ? closePage() : select(0)) };
}

import { useState } from "react";

/** Which filters are unfolded; the page remembers it while the drawer is away. */
export interface OpenFilters {
  has(key: string): boolean;
  set(key: string, isOpen: boolean): void;
}

export function useOpenFilters(): OpenFilters {
  const [open, setOpen] = useState<readonly string[]>([]);
  return {
    has: (key) => open.includes(key),
    set: (key, isOpen) =>
      setOpen((keys) => {
        const others = keys.filter((each) => each !== key);
        return isOpen ? [...others, key] : others;
      }),
  };
}

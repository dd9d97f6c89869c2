import { useEffect, useState } from "react";
import { t } from "@/app/common/t";
import { useReducedMotion } from "@/packages/zarnel_ui/motion/use_reduced_motion";
import { ZText } from "@/packages/zarnel_ui/z_text";

const letterMs = 80;
const pauseMs = 1000;

/** "from sofas to skis": what people buy and sell, letter by letter, one after the other. */
export function TypedNames({ isSeen }: { isSeen: boolean }) {
  const names = Array.from({ length: 13 }, (_, number) => t(`name_${number}`));
  const [{ name, letters }, setTyped] = useState({ name: 0, letters: 0 });
  const isStill = useReducedMotion();
  const text = names[name] ?? "";
  const isComplete = letters >= text.length;

  useEffect(() => {
    if (isStill || !isSeen) return undefined;
    const next = isComplete
      ? { name: (name + 1) % names.length, letters: 0 }
      : { name, letters: letters + 1 };
    const timer = setTimeout(() => setTyped(next), isComplete ? pauseMs : letterMs);
    return () => clearTimeout(timer);
  }, [isStill, isSeen, isComplete, name, letters, names.length]);

  const from = t("from").toLowerCase();
  return (
    <ZText aria-label={`${from} ${names[0]}`} numberOfLines={1}>
      {from} {isStill ? text : text.slice(0, letters)}
    </ZText>
  );
}

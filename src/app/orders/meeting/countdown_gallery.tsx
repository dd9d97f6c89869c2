/*
 * Shows samples of the countdown: one partly run, which reads 02:05 at first with 125 of 900
 * seconds left, and a short one that ends and can be started again.
 */
import { useRef, useState } from "react";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { Sample } from "@/packages/zarnel_ui/gallery/sample";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { type Countdown, CountdownTimer } from "./countdown_timer";

export function CountdownGallery() {
  const countdown = useRef<Countdown>(null);
  const [isOver, setIsOver] = useState(false);
  // Both steps are needed: the handle gives the timer a new run of three seconds, and clearing
  // isOver makes it visible again.
  const restart = () => {
    countdown.current?.restart(3);
    setIsOver(false);
  };
  return (
    <>
      <Sample name="CountdownTimer">
        <CountdownTimer remainingSeconds={125} elapsedSeconds={775} onComplete={() => {}} />
      </Sample>
      <Sample name="CountdownTimer that ends">
        <CountdownTimer
          ref={countdown}
          remainingSeconds={3}
          elapsedSeconds={0}
          isHidden={isOver}
          onComplete={() => setIsOver(true)}
        />
        <ZText aria-live="polite">{isOver ? "Time is up" : "Time is running"}</ZText>
        <PrimaryButton.filled label="Once more" onPress={restart} />
      </Sample>
    </>
  );
}

import type { Ref } from "react";
import type { Order } from "@/core/data/models/order";
import { type Countdown, CountdownTimer } from "./countdown_timer";

/** How long the buyer may look at the thing, in minutes. */
export const meetingMinutes = ({ expirationDurations }: Order) =>
  expirationDurations?.minutes.ongoingMeeting;

export const isTimeUp = ({ expiresInSeconds }: Order) =>
  expiresInSeconds !== undefined && expiresInSeconds <= 0;

interface MeetingCountdownProps {
  ref?: Ref<Countdown>;
  order: Order;
  isOver: boolean;
  onOver: () => void;
}

export function MeetingCountdown({ ref, order, isOver, onOver }: MeetingCountdownProps) {
  const total = (meetingMinutes(order) ?? 0) * 60;
  if (total === 0) return null;
  const { expiresInSeconds: left = total } = order;
  return (
    <CountdownTimer
      ref={ref}
      remainingSeconds={left}
      elapsedSeconds={Math.max(0, total - left)}
      isHidden={isOver}
      onComplete={onOver}
    />
  );
}

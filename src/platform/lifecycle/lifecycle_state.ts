/** A paused app is out of sight; an inactive one is seen but does not have the user's attention. */
export type LifecycleState = "resumed" | "inactive" | "paused";

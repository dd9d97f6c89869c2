/** A film and its controls. Times are in seconds. */
export interface Video {
  /** Whether the length is known and the first picture is there. */
  isReady: boolean;
  isPlaying: boolean;
  position: number;
  buffered: number;
  duration: number;
  /** Plays on, or from the start again when the film is over. */
  play(): void;
  pause(): void;
  /** Goes to the position, or to the nearer end of the film. */
  seek(position: number): void;
}

export interface VideoOptions {
  isLooping: boolean;
  onError: (error: Error) => void;
}

export const clampPosition = (position: number, duration: number) =>
  Math.min(Math.max(position, 0), duration);

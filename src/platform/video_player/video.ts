/** A film and its controls. Times are in seconds. */
export interface Video {
  /** Whether the length is known and the picture there. While a film loads on, or is over, that may end. */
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

/** A film that isn't loaded yet has no length. */
export const clampPosition = (position: number, duration: number) =>
  Math.min(Math.max(position, 0), duration || 0);

export interface SaaResult {
  /** Allows the action once. A set-up that no action asked for brings none. */
  readonly saa?: string;
}

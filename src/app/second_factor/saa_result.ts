/** What proving who one is came to. */
export interface SaaResult {
  /** Allows the action once; a set-up that no action asked for brings none. */
  readonly saa?: string;
}

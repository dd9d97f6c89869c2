export interface PhotoUse {
  /** When the system ends the app meanwhile, `recoverPickedImages` gives the photo at the next start. */
  isForDraft?: boolean;
}

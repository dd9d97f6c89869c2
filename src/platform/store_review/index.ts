import { developerChoices, noteRequest } from "../developer_choices";

export async function isReviewAvailable(): Promise<boolean> {
  return developerChoices().storeReview;
}

/** Asks for a review over the app. Nobody learns whether one was given. */
export async function requestReview(): Promise<void> {
  noteRequest("store_review");
}

export async function openStorePage(address: string): Promise<void> {
  noteRequest("store_page", address);
}

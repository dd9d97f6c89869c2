export interface ErrorReportingOptions {
  /** Reports go to this address. Without one none are sent. */
  address: string;
  /** The version and the build of the app. */
  release: string;
  /** Masks what may not leave the phone in texts and addresses. */
  clean: (text: string) => string;
  /** Asked before each picture of the screen. */
  mayShowScreen: () => boolean;
}

let privatePages = 0;

/** No picture of the screen goes with a report until the returned function is called. */
export function forbidScreenshots(): () => void {
  privatePages++;
  let ended = false;
  return () => {
    if (!ended) privatePages--;
    ended = true;
  };
}

export const mayTakeScreenshot = () => privatePages === 0;

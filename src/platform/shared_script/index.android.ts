/** The phone has all of the app's code in one piece. */
export function loadSharedScriptOnDemand(_: { notFor: readonly string[] }): void {}

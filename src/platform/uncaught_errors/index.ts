/** Hands over every error that no code catches. */
export function hearUncaughtErrors(listener: (error: unknown) => void): void {
  if (typeof window === "undefined") return;
  window.addEventListener("error", ({ error, message }) => listener(error ?? new Error(message)));
  window.addEventListener("unhandledrejection", ({ reason }) => listener(reason));
}

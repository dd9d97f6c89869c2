/** "blocked" is a refusal for good, which only the system settings can change. */
export type PermissionAnswer = "granted" | "denied" | "blocked";

/** "blocked": refused for good; only the system settings can change it. */
export type PermissionAnswer = "granted" | "denied" | "blocked";

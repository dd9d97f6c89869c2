/** On Android the icon's badge stands for the messages that are still shown, and goes when they are read. */
export async function removeBadge(): Promise<void> {}

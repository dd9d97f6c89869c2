import { getCustomTabsSupportingBrowsersAsync, openBrowserAsync } from "expo-web-browser";
import { Linking } from "react-native";
import { mailAddress, webAddress } from "./web_address";

/** Opens a web address over the app. Anything else, and any failure, is passed over. */
export function openWebPage(address: string): void {
  const page = webAddress(address);
  if (page) openInBrowser(page).catch(() => {});
}

/**
 * Where no browser is named, Android gives pages of the own sites to this app, which has none of them.
 * expo-web-browser 57 names none by itself. Try without this when it is updated.
 */
async function openInBrowser(page: string): Promise<void> {
  const { preferredBrowserPackage, browserPackages } = await getCustomTabsSupportingBrowsersAsync();
  const [anyBrowser] = browserPackages;
  const browserPackage = preferredBrowserPackage ?? anyBrowser;
  // In a task of its own, a page that was left open would come up instead of this one.
  await openBrowserAsync(page, { browserPackage, createTask: false });
}

/** Leaves the address to the phone, which may have another app for it. */
export function openOutside(address: string): void {
  const page = webAddress(address);
  if (page) open(page);
}

export function openMailProgram(to: string, subject: string): void {
  open(mailAddress(to, subject));
}

export function openPhoneDialler(number: string): void {
  open(`tel://${encodeURIComponent(number)}`);
}

/** Opens the point in another app for maps. */
export function openMapsApp(latitude: number, longitude: number): void {
  open(`geo:${latitude},${longitude}?q=${latitude},${longitude}`);
}

/** Opens this app's page of the system settings. */
export function openAppSettings(): void {
  Linking.openSettings().catch(() => {});
}

function open(address: string): void {
  Linking.openURL(address).catch(() => {});
}

import { mailAddress, webAddress } from "./web_address";

/** Opens a web address over the app. Anything else, and any failure, is passed over. */
export function openWebPage(address: string): void {
  const page = webAddress(address);
  if (!page) return;
  // With "noopener" a browser wouldn't tell whether it has opened one.
  const opened = window.open(page, "_blank");
  if (opened) opened.opener = null;
  // Safari opens none once the tap is over, as after an answer of the server.
  else window.location.assign(page);
}

/** Leaves the address to the phone, which may have another app for it. */
export const openOutside = openWebPage;

export function openMailProgram(to: string, subject: string): void {
  window.open(mailAddress(to, subject), "_self");
}

export function openPhoneDialler(number: string): void {
  window.open(`tel://${encodeURIComponent(number)}`, "_self");
}

/** Opens the point in another app for maps. */
export function openMapsApp(latitude: number, longitude: number): void {
  openWebPage(
    `https://www.openstreetmap.org/?mlat=${latitude}&mlon=${longitude}#map=15/${latitude}/${longitude}`,
  );
}

/** Opens this app's page of the system settings; a browser has none. */
export function openAppSettings(): void {}

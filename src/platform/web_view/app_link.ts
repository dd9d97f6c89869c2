/**
 * Gives the link for another app that a page leads to, such as a bank's own, and undefined for what the page
 * itself shows. An `intent:` address may name any part of any app: what counts is the link inside.
 */
export function appLink(address: string): string | undefined {
  if (/^(https?|about|data|blob):/i.test(address)) return undefined;
  const intent = /^intent:(.*)#Intent;(?:.*;)?scheme=([^;]+)/i.exec(address);
  return intent ? `${intent[2]}:${intent[1]}` : address;
}

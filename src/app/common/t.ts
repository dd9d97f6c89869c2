import { locate } from "@/core/locator";
import {
  type Key,
  lookup,
  lookupHtml,
  type TextKey,
  type TextValues,
} from "@/packages/localization/localization";

/** The support address and the site's own are there for every text that brings no names of its own. */
function withSite(values: TextValues = {}): TextValues {
  if (values.namedArgs) return values;
  const { supportEmail, baseurl } = locate("environment");
  return { ...values, namedArgs: { supportEmail, domain: baseurl } };
}

/** The text of a key. A server's message passes as it is: an unknown key is its own text. */
export function t<K extends string>(key: Key<K, TextKey>, values?: TextValues): string {
  return lookup(key as TextKey, withSite(values));
}

/** The same for texts with markup: what is filled in shows as it is written. */
export function tHtml<K extends string>(key: Key<K, TextKey>, values?: TextValues): string {
  return lookupHtml(key as TextKey, withSite(values));
}

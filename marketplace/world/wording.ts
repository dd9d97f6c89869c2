import type { Text } from "../http/language.ts";
import type { Option } from "./attributes.ts";

export const text = (en: string, el: string, bg: string): Text => ({ en, el, bg });

export const option = (value: string, en: string, el: string, bg: string): Option => ({
  value,
  label: text(en, el, bg),
});

export const same = (label: string): Option => ({
  value: label.toLowerCase().replaceAll(" ", "-"),
  label: text(label, label, label),
});

export const yesOrNo = [option("yes", "Yes", "Ναι", "Да"), option("no", "No", "Όχι", "Не")];

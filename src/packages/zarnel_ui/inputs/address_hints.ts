import type { TextInputProps } from "react-native";

/** Tells the browser which part of an address goes into which field. */
export const addressHints = {
  line1: "address-line1",
  line2: "address-line2",
  city: "address-level2" as TextInputProps["autoComplete"],
} as const;

import type { TextInputProps } from "react-native";

/** Tells the browser which part of an address goes into the field of the city. */
export const cityHint = "address-level2" as TextInputProps["autoComplete"];

/**
 * A row of texts with something at its end, such as a button. The texts keep half of the width at least: with large
 * letters the end goes below them.
 */
export const wrappingRow = {
  row: { flexDirection: "row", flexWrap: "wrap", justifyContent: "flex-end", alignItems: "center" },
  // React Native leaves a `flexBasis` in hundredths out of account where it first measures the content.
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: "50%", minWidth: "50%" },
} as const;

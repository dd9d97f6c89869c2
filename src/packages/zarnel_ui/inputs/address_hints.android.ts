/** Android has names of its own for the parts of an address; React Native takes the browser's for others. */
export const addressHints = {
  line1: "street-address",
  line2: "postal-address-extended",
  city: "postal-address-locality",
} as const;

/** Android has a name of its own for the city. */
export const cityHint = "postal-address-locality";

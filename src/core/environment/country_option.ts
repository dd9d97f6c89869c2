const countries = {
  greece: { countryName: "Greece", countryCode: "GR" },
  cyprus: { countryName: "Cyprus", countryCode: "CY" },
  bulgaria: { countryName: "Bulgaria", countryCode: "BG" },
} as const;

export type CountryOption = keyof typeof countries;

export const countryOptions = Object.keys(countries) as readonly CountryOption[];

export const countryName = (country: CountryOption) => countries[country].countryName;
export const countryCode = (country: CountryOption) => countries[country].countryCode;

/** Undefined for a country without a site of ours. */
export const countryOf = (code: string | undefined): CountryOption | undefined =>
  countryOptions.find((option) => countryCode(option) === code);

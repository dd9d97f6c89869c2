const countries = {
  greece: { countryName: "Greece", countryCode: "GR" },
  cyprus: { countryName: "Cyprus", countryCode: "CY" },
  bulgaria: { countryName: "Bulgaria", countryCode: "BG" },
} as const;

export type CountryOption = keyof typeof countries;

export const countryOptions = Object.keys(countries) as readonly CountryOption[];

export const countryName = (country: CountryOption) => countries[country].countryName;
export const countryCode = (country: CountryOption) => countries[country].countryCode;

export function countryFromCode(code: string): CountryOption {
  const country = countryOptions.find((option) => countryCode(option) === code);
  if (!country) throw new Error(`No site serves the country "${code}"`);
  return country;
}

import { Country } from "../models/country";

/** The app brings the names of the countries along. */
export const countriesApi = () => ({
  fetchCountries: async (language: string): Promise<readonly Country[]> => {
    const { default: countries } = await import("../../../../assets/countries.json");
    const named = countries[language as keyof typeof countries] ?? countries.en;
    return named.map((country) => Country.fromJson(country));
  },
});

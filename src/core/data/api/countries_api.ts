import { Country } from "../models/country";

/** The countries of the world. The app brings them along. */
export const countriesApi = () => ({
  fetchCountries: async (language: string): Promise<readonly Country[]> => {
    const { default: countries } = await import("../../../../assets/countries.json");
    const named = countries[language as keyof typeof countries] ?? countries.en;
    return named.map((country) => Country.fromJson(country));
  },
});

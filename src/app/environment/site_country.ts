import { countryCode } from "@/core/environment/country_option";
import { locate } from "@/core/locator";

/** The code of the country whose site is open. */
export const siteCountry = () => countryCode(locate("environment").country);

import { countryCode } from "@/core/environment/country_option";
import { locate } from "@/core/locator";

export const siteCountry = () => countryCode(locate("environment").country);

import { t } from "@/app/common/t";
import { countryCode } from "@/core/environment/country_option";
import { locate } from "@/core/locator";
import { DropdownField } from "@/packages/zarnel_ui/inputs/dropdown_field";

interface Props {
  onChanged: (country: string) => void;
}

/** The country of an address that a courier serves, which is always the site's own. */
export function DropdownCountryPicker({ onChanged }: Props) {
  const { country } = locate("environment");
  const own = { label: t(country), value: countryCode(country) };
  return (
    <DropdownField
      name="country"
      caption={t("payment_profile_country_label")}
      selected={own}
      options={[own]}
      onChanged={({ value }) => onChanged(value)}
    />
  );
}

import { t } from "@/app/common/t";
import type { Country } from "@/core/data/models/country";
import { Dropdown } from "@/packages/zarnel_ui/inputs/dropdown";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface CountryFieldProps {
  name: string;
  caption: string;
  countries: readonly Country[];
  code: string | undefined;
  onChanged: (code: string) => void;
}

/** Any country of the world. */
export function CountryField({ countries, code, onChanged, ...field }: CountryFieldProps) {
  const selected = countries.find(({ alpha2 }) => alpha2 === code);
  return (
    <Dropdown
      {...field}
      items={countries}
      selected={selected}
      onChanged={({ alpha2 }) => alpha2 && onChanged(alpha2)}
      nameOf={nameOf}
      searchedBy={(country) => [nameOf(country)]}
      buildItem={(country) => <ZText type="bodyLarge">{nameOf(country)}</ZText>}
    >
      <ZText numberOfLines={1}>{selected ? nameOf(selected) : code || t("select_option")}</ZText>
    </Dropdown>
  );
}

const nameOf = ({ name = "" }: Country) => name;

import { StyleSheet } from "react-native";
import { countryOf } from "@/core/environment/country_option";
import type { CountryCode } from "@/packages/phone_number/countries";
import { callingCodeOf } from "@/packages/phone_number/numbering_plans";
import { ImageAssets } from "@/packages/zarnel_ui/image_assets";
import { RadioGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { FlagTile } from "@/packages/zarnel_ui/inputs/flag_tile";
import { useCloseOverlay } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { t } from "../t";

/** A country without a site of ours is named by its code. */
export function nameOfCountry(code: CountryCode): string {
  const country = countryOf(code);
  return country ? t(country) : code;
}
export const flagOf = (code: CountryCode) => ImageAssets.getCountryFlag(code.toLowerCase());

interface CountryListProps {
  countries: readonly CountryCode[];
  selected?: CountryCode;
  onSelected: (code: CountryCode) => void;
}

function CountryList({ countries, selected, onSelected }: CountryListProps) {
  return (
    <RadioGroup label={t("country")} style={styles.list}>
      {countries.map((code) => (
        <FlagTile
          key={code}
          name={nameOfCountry(code)}
          flag={flagOf(code)}
          dialCode={callingCodeOf(code)}
          isSelected={code === selected}
          onTap={() => onSelected(code)}
        />
      ))}
    </RadioGroup>
  );
}

export const CountrySelector = {
  show(
    countries: readonly CountryCode[],
    selected?: CountryCode,
  ): Promise<CountryCode | undefined> {
    const sheet = showZarnelModalBottomSheet<CountryCode>(
      () => <ClosingList countries={countries} selected={selected} />,
      { label: t("country"), isScrollControlled: true },
    );
    return sheet.result;
  },
};

function ClosingList(list: Omit<CountryListProps, "onSelected">) {
  return <CountryList {...list} onSelected={useCloseOverlay()} />;
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: 16, paddingVertical: 32, gap: 8 },
});

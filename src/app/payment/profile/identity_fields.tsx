import { t } from "@/app/common/t";
import type { Country } from "@/core/data/models/country";
import {
  CustomTextFormField,
  type CustomTextFormFieldProps,
} from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { DateField } from "@/packages/zarnel_ui/inputs/date_field";
import { CountryField } from "./country_field";
import type { Identity, NameError } from "./identity";

interface IdentityFieldsProps {
  profile: Identity;
  countries: readonly Country[];
  isNameEnough?: boolean;
  /** Judges the names while they are typed. Without it the server alone does. */
  nameError?: NameError;
  onChanged: (changes: Partial<Identity>) => void;
}

export function IdentityFields({
  profile,
  countries,
  isNameEnough = false,
  nameError,
  onChanged,
}: IdentityFieldsProps) {
  const nameProps = (field: "first_name" | "last_name"): Partial<CustomTextFormFieldProps> => ({
    name: field,
    validator: (name) => {
      const error = nameError?.(name);
      return error && t(error, { args: [t(field)] });
    },
    textCapitalization: "words",
    autocorrect: false,
  });
  return (
    <>
      <CustomTextFormField
        {...nameProps("first_name")}
        caption={t("payment_profile_firstname_label")}
        value={profile.firstName ?? ""}
        onChange={(firstName) => onChanged({ firstName })}
        autofillHints="given-name"
        textInputAction="next"
      />
      <CustomTextFormField
        {...nameProps("last_name")}
        caption={t("payment_profile_lastname_label")}
        value={profile.lastName ?? ""}
        onChange={(lastName) => onChanged({ lastName })}
        autofillHints="family-name"
      />
      {!isNameEnough && (
        <>
          <DateField
            name="birthday"
            caption={t("payment_profile_birthday_label")}
            value={profile.birthday}
            onChanged={(birthday) => onChanged({ birthday })}
            firstDate={daysAgo(54_750)}
            lastDate={daysAgo(6_570)}
            initialDate={daysAgo(8_760)}
            beginsWithYear
          />
          <CountryField
            name="nationality"
            caption={t("payment_profile_nationality_label")}
            countries={countries}
            code={profile.nationality}
            onChanged={(nationality) => onChanged({ nationality })}
          />
          <CountryField
            name="country_of_residence"
            caption={t("payment_profile_country_residence_label")}
            countries={countries}
            code={profile.countryOfResidence}
            onChanged={(countryOfResidence) => onChanged({ countryOfResidence })}
          />
        </>
      )}
    </>
  );
}

function daysAgo(days: number): Date {
  const date = new Date();
  date.setDate(date.getDate() - days);
  return date;
}

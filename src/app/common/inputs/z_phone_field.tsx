import { useRef, useState } from "react";
import { StyleSheet } from "react-native";
import type { CountryCode } from "@/packages/phone_number/countries";
import {
  callingCodeOf,
  formatWhileTyping,
  isValid,
  parseNational,
} from "@/packages/phone_number/numbering_plans";
import type { PhoneNumber } from "@/packages/phone_number/phone_number";
import { icons } from "@/packages/zarnel_ui/icons";
import {
  CustomTextFormField,
  type TextFieldHandle,
} from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import {
  digitsOnly,
  placeBehind,
  type TextInputFormatter,
} from "@/packages/zarnel_ui/inputs/edit_value";
import type { AutovalidateMode } from "@/packages/zarnel_ui/inputs/form";
import { hasLargeTexts } from "@/packages/zarnel_ui/screen_size";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { t } from "../t";
import { CountrySelector, flagOf, nameOfCountry } from "./country_selector";

const countries: readonly CountryCode[] = ["BG", "CY", "GR"];

interface ZPhoneFieldProps {
  /** What the server calls the field. */
  name?: string;
  /** Without a number the field begins in Greece. */
  initialValue?: PhoneNumber;
  onChange: (phone: PhoneNumber) => void;
  errorText?: string;
  autovalidateMode?: AutovalidateMode;
  autofocus?: boolean;
  /** Adds "optional" to the label. An empty number is accepted in any case. */
  isOptional?: boolean;
}

export function ZPhoneField({
  name,
  initialValue,
  onChange,
  errorText,
  autovalidateMode,
  autofocus,
  isOptional = false,
}: ZPhoneFieldProps) {
  const field = useRef<TextFieldHandle>(null);
  const [chosenCountry, setChosenCountry] = useState(initialValue?.isoCode);
  const country = chosenCountry ?? "GR";
  const [text, setText] = useState(formatWhileTyping(initialValue?.nationalNumber ?? "", country));

  const change = (nextText: string, nextCountry: CountryCode) => {
    setText(nextText);
    onChange(parseNational(nextCountry, nextText));
  };

  const type = (typed: string) => {
    const abroad = countries.find((each) => typed.startsWith(`+${callingCodeOf(each)}`));
    if (!abroad) return change(typed, country);
    setChosenCountry(abroad);
    change(formatWhileTyping(typed.slice(1 + callingCodeOf(abroad).length), abroad), abroad);
  };

  const chooseCountry = async () => {
    const chosen = await CountrySelector.show(countries, chosenCountry);
    if (!chosen) return;
    setChosenCountry(chosen);
    field.current?.changed();
    change(formatWhileTyping(text, chosen), chosen);
  };

  return (
    <CustomTextFormField
      ref={field}
      name={name}
      caption={isOptional ? `${t("phone")} (${t("optional")})` : t("phone")}
      value={text}
      onChange={type}
      inputFormatters={[formatterFor(country)]}
      validator={(typed) =>
        !typed || isValid(parseNational(country, typed)) ? undefined : t("invalid_phone")
      }
      autovalidateMode={autovalidateMode}
      errorText={errorText}
      autofocus={autofocus}
      autofillHints="tel-national"
      keyboardType="phone-pad"
      prefixIcon={
        <Tappable
          label={`${t("country")}: ${nameOfCountry(country)}`}
          onPress={chooseCountry}
          style={[styles.country, hasLargeTexts() && styles.narrow]}
        >
          {countries.includes(country) && !hasLargeTexts() && (
            <ZPicture path={flagOf(country)} width={24} height={16} />
          )}
          <ZText type="titleSmall">{`+${callingCodeOf(country)}`}</ZText>
          <ZIcon icon={icons.dropdownClosed} size={12} color={grey[800]} />
        </Tappable>
      }
    />
  );
}

/**
 * Groups the digits as the country does, and the caret stays behind the same digit. The country's code stands
 * before the field already, so it isn't taken once more. With another country's code the number stays
 * international, and the field follows it to that country.
 */
const formatterFor =
  (country: CountryCode): TextInputFormatter =>
  (previous, next) => {
    const { text: digits, caret } = digitsOnly(previous, next);
    const hasPlus = next.text.startsWith("+") || previous.hasPlus;
    const isInternational = hasPlus || digits.startsWith("00");
    const start = hasPlus ? 0 : 2;
    const named = [country, ...countries].find(
      (each) => isInternational && digits.startsWith(callingCodeOf(each), start),
    );
    if (named && named !== country)
      return { text: `+${digits.slice(start)}`, caret: digits.length };
    const repeated = named ? start + callingCodeOf(named).length : 0;
    const text = formatWhileTyping(digits.slice(repeated), country);
    const place = placeBehind(Math.max(0, caret - repeated), text);
    return { text, caret: place, hasPlus: hasPlus && !repeated };
  };

const styles = StyleSheet.create({
  country: {
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    paddingVertical: 12,
    paddingHorizontal: 12,
    borderRadius: 4,
  },
  // The number needs the room.
  narrow: { gap: 4, paddingHorizontal: 8 },
});

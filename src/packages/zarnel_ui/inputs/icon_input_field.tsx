import type { ReactNode } from "react";
import { StyleSheet, View, type ViewStyle } from "react-native";
import { zarnelColorsPalette as colors, primary } from "../tokens/colors";
import { ZIcon } from "../z_icon";
import { CustomTextFormField, type CustomTextFormFieldProps } from "./custom_text_form_field";

export interface IconInputFieldProps
  extends Omit<
    CustomTextFormFieldProps,
    "prefixIcon" | "suffixIcon" | "maxLines" | "minLines" | "autocorrect"
  > {
  /** Code point of the icon in the box before the text. */
  prefixIcon?: number;
  /** A view of 16 px for the box after the text. */
  suffix?: ReactNode;
  boxColor?: string;
  /** Draws the boxes grey and keeps taps from them. */
  looksDisabled?: boolean;
}

export function IconInputField({
  prefixIcon,
  suffix,
  boxColor = primary.main,
  looksDisabled = false,
  ...field
}: IconInputFieldProps) {
  const box = [
    styles.box,
    { backgroundColor: looksDisabled ? colors.border : boxColor },
    looksDisabled && styles.inert,
  ];
  return (
    <CustomTextFormField
      {...field}
      prefixIcon={
        prefixIcon !== undefined && (
          <View style={[box, styles.prefix]}>
            <ZIcon icon={prefixIcon} size={18} color={colors.white} />
          </View>
        )
      }
      suffixIcon={suffix && <View style={[box, styles.suffix]}>{suffix}</View>}
    />
  );
}

const inert: ViewStyle = { pointerEvents: "none" };

const styles = StyleSheet.create({
  box: {
    width: 44,
    minHeight: 44,
    alignSelf: "stretch",
    alignItems: "center",
    justifyContent: "center",
  },
  inert,
  prefix: {
    margin: 1,
    marginRight: 6,
    borderTopLeftRadius: 3,
    borderBottomLeftRadius: 3,
  },
  suffix: {
    margin: 1,
    marginLeft: 6,
    borderTopRightRadius: 3,
    borderBottomRightRadius: 3,
  },
});

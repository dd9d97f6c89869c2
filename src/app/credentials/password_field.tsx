import { useEffect, useState } from "react";
import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { shortestPassword } from "@/app/common/validator";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import {
  CustomTextFormField,
  type CustomTextFormFieldProps,
} from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { forbidScreenshots } from "@/platform/error_reporting";

type Props = Omit<
  CustomTextFormFieldProps,
  "autocorrect" | "autofillHints" | "isObscured" | "suffixIcon"
> & {
  /**
   * Whether the password is being chosen here: then the field tells how long it has to be, and managers
   * propose one instead of filling theirs in.
   */
  isNew?: boolean;
};

export function PasswordField({
  isNew = false,
  helperText = isNew ? t("short_field", { args: [t("password"), shortestPassword] }) : undefined,
  ...field
}: Props) {
  const [isHidden, setHidden] = useState(true);
  useEffect(forbidScreenshots, []);
  return (
    <CustomTextFormField
      {...field}
      helperText={helperText}
      isObscured={isHidden}
      // This holds while the password shows, too: spell checkers may ask servers, and keyboards learn.
      autocorrect={false}
      autofillHints={isNew ? "new-password" : "current-password"}
      suffixIcon={
        <IconButton
          icon={isHidden ? icons.eye : icons.eyeOff}
          label={t(isHidden ? "show_password" : "hide_password")}
          color={isHidden ? grey[500] : grey.main}
          onPress={() => setHidden(!isHidden)}
          style={styles.eye}
        />
      }
    />
  );
}

// Its area reaches over the edge, so that the field is as high as its neighbours.
const styles = StyleSheet.create({ eye: { marginVertical: -4 } });

import { View } from "react-native";
import { ZPinCodeTextField } from "@/app/common/inputs/z_pin_code_text_field";
import { t } from "@/app/common/t";

interface CodeFieldProps {
  code: string;
  error: string | undefined;
  isFixed: boolean;
  onChange: (code: string) => void;
}

/** The code can't be changed while it is being checked. */
export function CodeField({ code, error, isFixed, onChange }: CodeFieldProps) {
  return (
    <View style={{ pointerEvents: isFixed ? "none" : "auto" }}>
      <ZPinCodeTextField initialCode={code} errorText={error && t(error)} onChange={onChange} />
    </View>
  );
}

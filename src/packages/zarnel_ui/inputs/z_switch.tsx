import { Switch } from "react-native";
import { withOpacity } from "../tokens/colors";
import { zThemeData } from "../tokens/theme";

interface ZSwitchProps {
  /** Tells screen readers what is switched. */
  label: string;
  value: boolean;
  /** Without it the switch is fixed. */
  onChanged?: (value: boolean) => void;
}

export function ZSwitch({ label, value, onChanged }: ZSwitchProps) {
  const trackWhen = (selected: boolean) =>
    withOpacity(trackColor({ selected }), onChanged ? 1 : 0.5);
  return (
    <Switch
      {...thumbWhenOn}
      aria-label={label}
      value={value}
      disabled={!onChanged}
      onValueChange={onChanged}
      thumbColor={thumbColor}
      trackColor={{ true: trackWhen(true), false: trackWhen(false) }}
    />
  );
}

const { thumbColor, trackColor } = zThemeData.switchTheme;

/** react-native-web has a colour of its own for this, which React Native doesn't know. */
const thumbWhenOn: object = { activeThumbColor: thumbColor };

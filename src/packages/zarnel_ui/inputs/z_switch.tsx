import { Switch } from "react-native";
import { zThemeData } from "../tokens/theme";

interface ZSwitchProps {
  /** What it switches, for screen readers. */
  label: string;
  value: boolean;
  /** Without it the switch is fixed. */
  onChanged?: (value: boolean) => void;
}

export function ZSwitch({ label, value, onChanged }: ZSwitchProps) {
  return (
    <Switch
      {...thumbWhenOn}
      aria-label={label}
      value={value}
      disabled={!onChanged}
      onValueChange={onChanged}
      thumbColor={thumbColor}
      trackColor={{ true: trackColor({ selected: true }), false: trackColor({}) }}
    />
  );
}

const { thumbColor, trackColor } = zThemeData.switchTheme;

/** Known to the browser alone, which has a colour of its own for it. */
const thumbWhenOn: object = { activeThumbColor: thumbColor };

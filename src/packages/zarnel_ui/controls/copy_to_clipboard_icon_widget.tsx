import { useEffect, useState } from "react";
import { StyleSheet } from "react-native";
import { lookup } from "@/packages/localization/localization";
import { icons } from "../icons";
import { growing } from "../motion/frames";
import { MovingView, moves } from "../motion/moving_view";
import { ZarnelSnackbar } from "../overlays/zarnel_snackbar";
import { Tappable } from "../tappable";
import { zarnelColorsPalette } from "../tokens/colors";
import { ZIcon } from "../z_icon";

const appearance = moves({ frames: growing, ms: 300, curve: "ease-in-out", isOnce: true });

interface CopyToClipBoardIconWidgetProps {
  /** Writes the text to the clipboard. */
  copy: () => Promise<void>;
  /** Shown when the text was copied. */
  message: string;
}

export function CopyToClipBoardIconWidget({ copy, message }: CopyToClipBoardIconWidgetProps) {
  const [isCopied, setCopied] = useState(false);

  useEffect(() => {
    if (!isCopied) return;
    const timer = setTimeout(() => setCopied(false), 5000);
    return () => clearTimeout(timer);
  }, [isCopied]);

  const press = async () => {
    await copy();
    ZarnelSnackbar.success(message);
    setCopied(true);
  };

  return (
    <Tappable
      label={lookup("copy")}
      onPress={press}
      disabled={isCopied}
      hitSlop={12}
      style={styles.area}
    >
      <MovingView key={String(isCopied)} motion={appearance}>
        <ZIcon
          icon={isCopied ? icons.checkThin : icons.copy}
          size={isCopied ? 14 : 19}
          color={zarnelColorsPalette.white}
        />
      </MovingView>
    </Tappable>
  );
}

const styles = StyleSheet.create({
  area: {
    alignItems: "center",
    alignSelf: "center",
    justifyContent: "center",
    width: 24,
    height: 24,
    borderRadius: 12,
  },
});

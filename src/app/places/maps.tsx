import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { Cubit } from "@/packages/bloc/cubit";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { icons } from "@/packages/zarnel_ui/icons";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, grey, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";
import type { Position } from "@/platform/position";
import { AppLocation, LocationServicesDisabledException } from "./app_location";
import { kilometresBetween } from "./distance";
import { showLocationServicesDisabled } from "./location_dialogs";
import { openMap } from "./open_map";

/** Where the device was when the user first asked; all map tiles measure from there. */
class DevicePosition extends Cubit<Position | undefined> {
  constructor() {
    super(undefined);
  }

  async find(): Promise<void> {
    this.emit(await AppLocation.getLocation());
  }
}

const devicePosition = new DevicePosition();

interface MapsProps {
  position: Position;
  title: string;
}

/** The texts lie on the picture of a map, which is as high as they need. A tap goes through them. */
export function Maps({ position, title }: MapsProps) {
  return (
    <View style={styles.tile}>
      <Tappable
        label={`${title}: ${t("show_map")}`}
        onPress={() => void openMap(position, title)}
        style={StyleSheet.absoluteFill}
      >
        <ZPicture path="assets/images/maps.png" width="100%" height="100%" fit="cover" />
      </Tappable>
      <ZText aria-hidden type="labelLarge" numberOfLines={2} style={styles.title}>
        {title}
      </ZText>
      <View style={styles.foot}>
        <View aria-hidden style={styles.link}>
          <ZIcon icon={icons.place} size={18} color={primary.main} />
          <ZText style={styles.linkText}>{t("show_map")}</ZText>
        </View>
        <Distance to={position} />
      </View>
    </View>
  );
}

function Distance({ to }: { to: Position }) {
  const from = useBlocState(devicePosition);
  const [isLoading, setIsLoading] = useState(false);

  if (from) {
    return (
      <ZText type="titleMedium" style={styles.distance}>
        {`${kilometresBetween(from, to)} km`}
      </ZText>
    );
  }

  const find = async () => {
    setIsLoading(true);
    try {
      await devicePosition.find();
    } catch (error) {
      if (!(error instanceof LocationServicesDisabledException)) throw error;
      await showLocationServicesDisabled();
    } finally {
      setIsLoading(false);
    }
  };

  return (
    <Tappable
      label={t("use_my_location")}
      aria-busy={isLoading}
      disabled={isLoading}
      onPress={find}
      hitSlop={6}
      style={styles.locate}
    >
      {isLoading ? <Spinner size={22} /> : <ZIcon icon={icons.myPosition} color={primary.main} />}
    </Tappable>
  );
}

const styles = StyleSheet.create({
  tile: {
    justifyContent: "space-between",
    minHeight: 100,
    padding: 16,
    paddingRight: 10,
    borderRadius: 6,
    overflow: "hidden",
  },
  title: { color: grey.main, pointerEvents: "none" },
  foot: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "flex-end",
    justifyContent: "space-between",
    pointerEvents: "box-none",
  },
  link: {
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    maxWidth: "100%",
    pointerEvents: "none",
    padding: 8,
    borderRadius: 4,
    backgroundColor: colors.white,
  },
  linkText: { flexShrink: 1, color: colors.link },
  distance: { marginLeft: "auto", color: grey.main, fontWeight: "500" },
  locate: {
    marginLeft: "auto",
    marginRight: 6,
    width: 32,
    height: 32,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 4,
    backgroundColor: colors.white,
  },
});

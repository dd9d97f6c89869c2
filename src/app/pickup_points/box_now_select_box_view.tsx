import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { NetworkPicture } from "@/app/common/pictures/network_picture";
import { t } from "@/app/common/t";
import { openMap } from "@/app/places/open_map";
import type { BoxNowBox } from "@/core/data/models/pickup_points";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { useCloseOverlay } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { type PickupPointLook, PickupPointSearch } from "./pickup_point_search";
import { PickupPointSheet, pickupPointSheet } from "./pickup_point_sheet";
import { BoxNowBoxesCubit } from "./pickup_points_of_couriers";

interface Props {
  selectedBox: BoxNowBox | undefined;
  onSelected: (box: BoxNowBox) => void;
}

export function BoxNowSelectBox(props: Props) {
  return (
    <Provide all={[provide(BoxNowBoxesCubit, () => new BoxNowBoxesCubit())]}>
      <Lockers {...props} />
    </Provide>
  );
}

/** Shows the same in a sheet. Gives the locker, or nothing when the sheet was closed without one. */
BoxNowSelectBox.show = (selectedBox?: BoxNowBox): Promise<BoxNowBox | undefined> =>
  showZarnelModalBottomSheet<BoxNowBox>(
    () => <BoxNowSheet selectedBox={selectedBox} />,
    pickupPointSheet,
  ).result;

function BoxNowSheet({ selectedBox }: Pick<Props, "selectedBox">) {
  const close = useCloseOverlay();
  const [box, setBox] = useState(selectedBox);
  return (
    <PickupPointSheet title={t("select_locker_for_pickup")} onSelect={() => close(box)}>
      <BoxNowSelectBox selectedBox={box} onSelected={setBox} />
    </PickupPointSheet>
  );
}

function Lockers({ selectedBox, onSelected }: Props) {
  return (
    <PickupPointSearch
      points={useBloc(BoxNowBoxesCubit)}
      look={look}
      selected={selectedBox}
      onSelected={onSelected}
    />
  );
}

const look: PickupPointLook<BoxNowBox> = {
  label: () => t("select_locker_for_pickup"),
  placeholder: "assets/images/boxnow/box_now_logo_wide.png",
  nothingNear: ({ regionAddress }) => t("no_lockers_in_area", { args: [regionAddress] }),
  title: ({ title }) => title,
  subtitle: ({ name }) => name,
  details: (box) => <LockerDetails box={box} />,
};

function LockerDetails({ box }: { box: BoxNowBox }) {
  const { note, image, addressLine1, lat: latitude, lng: longitude } = box;
  return (
    <View style={styles.details}>
      <View style={styles.texts}>
        {note !== "" && <ZText>{note}</ZText>}
        <TextLink
          text={t("show_map")}
          onTap={() => void openMap({ latitude, longitude }, addressLine1)}
          alignment="flex-start"
          style={textTheme.bodyMedium}
        />
      </View>
      {image && <NetworkPicture url={image} style={styles.picture} />}
    </View>
  );
}

const styles = StyleSheet.create({
  details: { flexDirection: "row", gap: 12 },
  texts: { flex: 1, gap: 8 },
  picture: { width: 90, height: 90, borderRadius: 6 },
});

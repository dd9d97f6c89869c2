import { useState } from "react";
import { t } from "@/app/common/t";
import type { SpeedyOffice } from "@/core/data/models/pickup_points";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useCloseOverlay } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { officeLook } from "./office_look";
import { type PickupPointLook, PickupPointSearch } from "./pickup_point_search";
import { PickupPointSheet, pickupPointSheet } from "./pickup_point_sheet";
import { SpeedyOfficesCubit } from "./pickup_points_of_couriers";

interface Props {
  selectedOffice: SpeedyOffice | undefined;
  /** Not every office takes heavy parcels. */
  parcelWeight: number;
  onSelected: (office: SpeedyOffice) => void;
}

export function SpeedyOfficeSelection(props: Props) {
  const create = provide(SpeedyOfficesCubit, () => new SpeedyOfficesCubit(props.parcelWeight));
  return (
    <Provide all={[create]}>
      <Offices {...props} />
    </Provide>
  );
}

/** Shows the same in a sheet. Gives the office, or nothing when the sheet was closed without one. */
SpeedyOfficeSelection.show = (
  selectedOffice: SpeedyOffice | undefined,
  parcelWeight: number,
): Promise<SpeedyOffice | undefined> =>
  showZarnelModalBottomSheet<SpeedyOffice>(
    () => <SpeedySheet selectedOffice={selectedOffice} parcelWeight={parcelWeight} />,
    { ...pickupPointSheet, enableDrag: false },
  ).result;

function SpeedySheet({ selectedOffice, parcelWeight }: Omit<Props, "onSelected">) {
  const close = useCloseOverlay();
  const [office, setOffice] = useState(selectedOffice);
  return (
    <PickupPointSheet
      title={t("speedy_office_selection.select_office")}
      onSelect={office && (() => close(office))}
    >
      <SpeedyOfficeSelection
        selectedOffice={office}
        parcelWeight={parcelWeight}
        onSelected={setOffice}
      />
    </PickupPointSheet>
  );
}

function Offices({ selectedOffice, onSelected }: Props) {
  return (
    <PickupPointSearch
      points={useBloc(SpeedyOfficesCubit)}
      look={look}
      selected={selectedOffice}
      onSelected={onSelected}
    />
  );
}

const look: PickupPointLook<SpeedyOffice> = {
  ...officeLook,
  label: () => t("speedy_office_selection.select_office"),
  placeholder: "assets/images/speedy/speedy_placeholder.svg",
  nothingNear: () => t("speedy_office_selection.no_available_speedy_offices"),
};

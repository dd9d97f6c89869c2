import { useState } from "react";
import { t } from "@/app/common/t";
import type { GenikiTaxydromikiOffice } from "@/core/data/models/pickup_points";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useCloseOverlay } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { officeLook } from "./office_look";
import { type PickupPointLook, PickupPointSearch } from "./pickup_point_search";
import { PickupPointSheet, pickupPointSheet } from "./pickup_point_sheet";
import { SelectGtDropoffPointCubit } from "./pickup_points_of_couriers";

interface Props {
  onSelected: (office: GenikiTaxydromikiOffice) => void;
}

/** Each choice is told at once. */
export const SelectGTDropOffPoint = {
  show: (onSelected: Props["onSelected"]) =>
    showZarnelModalBottomSheet(
      () => (
        <Provide all={[provide(SelectGtDropoffPointCubit, () => new SelectGtDropoffPointCubit())]}>
          <DropOffSheet onSelected={onSelected} />
        </Provide>
      ),
      pickupPointSheet,
    ).result,
};

function DropOffSheet({ onSelected }: Props) {
  const close = useCloseOverlay();
  const [office, setOffice] = useState<GenikiTaxydromikiOffice>();
  const choose = (chosen: GenikiTaxydromikiOffice) => {
    onSelected(chosen);
    setOffice(chosen);
  };
  return (
    <PickupPointSheet title={t("search_dropoff_point.search")} onSelect={office && (() => close())}>
      <PickupPointSearch
        points={useBloc(SelectGtDropoffPointCubit)}
        look={look}
        selected={office}
        onSelected={choose}
      />
    </PickupPointSheet>
  );
}

const look: PickupPointLook<GenikiTaxydromikiOffice> = {
  ...officeLook,
  label: () => t("search_dropoff_point.search"),
  placeholder: "assets/images/courier_logos/taxydromiki-placeholder.svg",
  placeholderOpacity: 0.3,
  nothingNear: () => t("no_results_near_location"),
};

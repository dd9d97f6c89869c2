import type { ReactNode } from "react";
import { t } from "@/app/common/t";
import type { Place } from "@/core/data/models/place";
import { Provide, provide } from "@/packages/bloc/provide";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import {
  LocationBloc,
  LocationFailed,
  LocationNotFound,
  LocationPlaceLoaded,
  LocationServicesDisabled,
  UserLocationPermissionDenied,
} from "./location_bloc";
import { showLocationPermissionDenied, showLocationServicesDisabled } from "./location_dialogs";
import { createLocationBloc } from "./place_service";

interface WithLocationBlocProps {
  initialPlace?: Place;
  onChanged: (place: Place) => void;
  children: ReactNode;
}

export function WithLocationBloc({ initialPlace, onChanged, children }: WithLocationBlocProps) {
  return (
    <Provide all={[provide(LocationBloc, () => createLocationBloc(initialPlace))]}>
      <Outcomes onChanged={onChanged} />
      {children}
    </Provide>
  );
}

function Outcomes({ onChanged }: Pick<WithLocationBlocProps, "onChanged">) {
  useBlocListener(LocationBloc, (_, state) => {
    if (state instanceof LocationPlaceLoaded) onChanged(state.place);
    if (state instanceof LocationFailed) ZarnelSnackbar.error(t("something_went_wrong"));
    if (state instanceof LocationNotFound) {
      ZarnelSnackbar.error(t("location_not_found_please_try_again"));
    }
    if (state instanceof LocationServicesDisabled) void showLocationServicesDisabled();
    if (state instanceof UserLocationPermissionDenied) showLocationPermissionDenied();
  });
  return null;
}

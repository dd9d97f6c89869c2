import { t } from "@/app/common/t";
import { siteCountry } from "@/app/environment/site_country";
import { icons } from "@/packages/zarnel_ui/icons";
import {
  AppLocation,
  LocationNotFoundException,
  LocationPermissionDeniedException,
  LocationServicesDisabledException,
} from "./app_location";
import {
  GetLocationByGpsReversal,
  GetLocationByPrediction,
  type LocationBloc,
  type LocationEvent,
  LocationNotFoundInTime,
  LocationPermissionDenied,
  LocationSearchFailed,
  LocationSearchInitiated,
  LocationSearchServiceDisabled,
} from "./location_bloc";
import { PlacesAutocomplete } from "./places_autocomplete_page";
import { PredictionTile } from "./prediction_tile";

interface TextSearch {
  initialValue?: string;
  isRestrictedToSite?: boolean;
}

/** Lets the user type a place; it arrives through the container. */
export async function getLocationByText(
  bloc: LocationBloc,
  { initialValue, isRestrictedToSite = false }: TextSearch,
): Promise<void> {
  const page = PlacesAutocomplete.show({
    bloc,
    hintText: t("enter_your_address"),
    initialValue,
    country: isRestrictedToSite ? siteCountry() : undefined,
    headerTile: (
      <PredictionTile
        text={t("use_my_location")}
        icon={icons.myPosition}
        onTap={() => void getLocationByGPS(bloc, page)}
      />
    ),
  });
  const prediction = await page.result;
  if (prediction) bloc.add(new GetLocationByPrediction(prediction));
}

/** Takes the place where the device is; it arrives through the container. */
export async function getLocationByGPS(
  bloc: LocationBloc,
  searchPage?: { close(): void },
): Promise<void> {
  bloc.add(new LocationSearchInitiated());
  const outcome = await findDevice();
  // The dialog that may follow stands on the page below: it would go with this one.
  searchPage?.close();
  bloc.add(outcome);
}

async function findDevice(): Promise<LocationEvent> {
  try {
    const position = await AppLocation.getLocation();
    return position
      ? new GetLocationByGpsReversal(position.latitude, position.longitude)
      : new LocationSearchFailed();
  } catch (error) {
    return outcomeOf(error);
  }
}

function outcomeOf(error: unknown) {
  if (error instanceof LocationServicesDisabledException)
    return new LocationSearchServiceDisabled();
  if (error instanceof LocationPermissionDeniedException) return new LocationPermissionDenied();
  if (error instanceof LocationNotFoundException) return new LocationNotFoundInTime();
  return new LocationSearchFailed();
}

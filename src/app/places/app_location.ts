import {
  askForLocationService,
  currentPosition,
  isLocationServiceOn,
  type Position,
  PositionException,
  requestLocationPermission,
  roughPosition,
} from "@/platform/position";

export class LocationServicesDisabledException extends Error {}
export class LocationPermissionDeniedException extends Error {}
export class LocationNotFoundException extends Error {}

/** How many milliseconds to wait for the best position, and then for any. */
const patience = { precise: 40_000, rough: 5_000 };

export const AppLocation = {
  /** Gives nothing when the permission was refused and then granted after all: the user asks again. */
  async getLocation(): Promise<Position | undefined> {
    await AppLocation.showEnableServicesDialog();
    await requestLocationPermission();
    try {
      return await currentPosition(patience.precise);
    } catch (error) {
      if (!(error instanceof PositionException)) throw error;
      if (error.reason === "timeout") return findRoughPosition();
      if (error.reason === "service_off") throw new LocationServicesDisabledException();
      if ((await requestLocationPermission()) === "granted") return undefined;
      throw new LocationPermissionDeniedException();
    }
  },

  async showEnableServicesDialog(): Promise<void> {
    if (!(await isLocationServiceOn())) await askForLocationService();
  },
};

async function findRoughPosition(): Promise<Position> {
  try {
    return await roughPosition(patience.rough);
  } catch (error) {
    if (error instanceof PositionException && error.reason === "timeout") {
      throw new LocationNotFoundException();
    }
    throw error;
  }
}

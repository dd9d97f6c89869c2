import { RequestBloc } from "@/core/containers/request_bloc";
import { Coordinates, Place } from "@/core/data/models/place";
import { debounce, restartable } from "@/packages/bloc/transformers";
import { Value } from "@/packages/equality/value";
import { Geometry } from "@/packages/google_places/google_place";
import type { GooglePlacesRepo } from "@/packages/google_places/google_places_repo";
import type { Language } from "@/packages/localization/localization";
import type { PlaceAutocomplete, PlacePrediction } from "@/platform/place_autocomplete";

export abstract class LocationEvent {}

/** The user types into the address field. */
export class GetLocationByAddress extends LocationEvent {
  constructor(
    readonly address: string,
    readonly countryCode: string,
  ) {
    super();
  }
}

/** The user picked a suggestion whose coordinates are needed. */
export class LocationPredictionSelected extends LocationEvent {
  constructor(readonly prediction: PlacePrediction) {
    super();
  }
}

/** The user picked a suggestion of which only the name matters. */
export class GetLocationByPrediction extends LocationEvent {
  constructor(readonly prediction: PlacePrediction) {
    super();
  }
}

export class GetLocationByGpsReversal extends LocationEvent {
  constructor(
    readonly latitude: number,
    readonly longitude: number,
  ) {
    super();
  }
}

/** How the search for the device's position goes; whoever runs it tells. */
export class LocationSearchInitiated extends LocationEvent {}
export class LocationSearchFailed extends LocationEvent {}
export class LocationNotFoundInTime extends LocationEvent {}
export class LocationSearchServiceDisabled extends LocationEvent {}
export class LocationPermissionDenied extends LocationEvent {}

export class LocationPlaceLoadedWithInitialPlace extends LocationEvent {
  constructor(readonly initialPlace: Place) {
    super();
  }
}

export abstract class LocationState extends Value {}

export class InitialLocationState extends LocationState {
  constructor(readonly initialPlace?: Place) {
    super();
  }
}
export class LocationLoading extends LocationState {}
export class PlacesLoaded extends LocationState {
  constructor(readonly predictions: readonly PlacePrediction[]) {
    super();
  }
}
export class LocationPlaceLoaded extends LocationState {
  /** The same place may be chosen again after it was removed. */
  static override readonly toldOnce: readonly (keyof LocationPlaceLoaded)[] = ["place"];

  constructor(readonly place: Place) {
    super();
  }
}
export class LocationFailed extends LocationState {}
export class LocationNotFound extends LocationState {}
export class LocationServicesDisabled extends LocationState {}
export class UserLocationPermissionDenied extends LocationState {}

/** Shorter addresses fit too many places. */
const shortestAddress = 4;

const outcomes = [
  [LocationSearchInitiated, LocationLoading],
  [LocationSearchFailed, LocationFailed],
  [LocationNotFoundInTime, LocationNotFound],
  [LocationSearchServiceDisabled, LocationServicesDisabled],
  [LocationPermissionDenied, UserLocationPermissionDenied],
] as const;

export class LocationBloc extends RequestBloc<LocationEvent, LocationState> {
  constructor(
    private readonly places: Pick<GooglePlacesRepo, "getPlaceDetails" | "geocode">,
    private readonly autocomplete: Pick<PlaceAutocomplete, "find">,
    private readonly language: Language,
    { initialPlace }: { initialPlace?: Place } = {},
  ) {
    super(new InitialLocationState(initialPlace));

    this.on(
      GetLocationByAddress,
      async ({ address, countryCode }, emit) => {
        if (address === "") {
          // The look-up that this event cancelled won't end the loading.
          if (this.state instanceof LocationLoading) emit(new PlacesLoaded([]));
          return;
        }
        emit(new PlacesLoaded([]));
        if (address.length < shortestAddress) return;
        await this.asks(emit, () => this.autocomplete.find(address, [countryCode]), {
          during: () => new LocationLoading(),
          done: (predictions) => new PlacesLoaded(predictions),
          failed: () => new LocationFailed(),
        });
      },
      debounce(),
    );

    this.on(
      LocationPredictionSelected,
      async ({ prediction: { placeId, fullText } }, emit) => {
        const { state } = this;
        await this.asks(emit, () => this.places.getPlaceDetails(this.language, placeId), {
          done: ({ geometry }) => new LocationPlaceLoaded(placeOf(placeId, fullText, geometry)),
          failed: () => new LocationFailed(),
        });
        // The suggestions are there for another try.
        if (this.state instanceof LocationFailed) emit(state);
      },
      restartable,
    );

    this.on(GetLocationByPrediction, ({ prediction: { placeId, fullText } }, emit) =>
      emit(new LocationPlaceLoaded(placeOf(placeId, fullText))),
    );

    this.loads(
      GetLocationByGpsReversal,
      ({ latitude, longitude }) =>
        this.places.geocode(this.language, new Geometry({ lat: latitude, lng: longitude })),
      {
        done: ([nearest]) =>
          nearest
            ? new LocationPlaceLoaded(
                placeOf(nearest.placeId, nearest.formattedAddress, nearest.geometry),
              )
            : new LocationFailed(),
        failed: () => new LocationFailed(),
      },
    );

    for (const [event, Outcome] of outcomes) {
      this.on(event, (_, emit) => emit(new Outcome()));
    }
    this.on(LocationPlaceLoadedWithInitialPlace, (event, emit) =>
      emit(new LocationPlaceLoaded(event.initialPlace)),
    );

    if (initialPlace) this.add(new LocationPlaceLoadedWithInitialPlace(initialPlace));
  }
}

function placeOf(id = "", regionAddress = "", geometry?: Geometry): Place {
  const coords = geometry
    ? new Coordinates({ lat: geometry.lat, lng: geometry.lng })
    : Coordinates.zero;
  return new Place({ id, regionAddress, coords });
}

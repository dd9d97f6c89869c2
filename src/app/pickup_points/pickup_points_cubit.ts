import { RequestCubit } from "@/core/containers/request_cubit";
import type { Coordinates, Place } from "@/core/data/models/place";
import { Value } from "@/packages/equality/value";
import type { ApiFailure } from "@/packages/zarnel_api/api_failure";

export class PickupPointsState<Point> extends Value {
  readonly isLoading: boolean = false;
  /** The points were looked for there last. Undefined before the first search. */
  readonly place?: Place;
  readonly points: readonly Point[] = [];
  readonly error?: ApiFailure;
}

/** The list is always that of the place asked for last. */
export abstract class PickupPointsCubit<Point> extends RequestCubit<PickupPointsState<Point>> {
  readonly search = this.loads((place: Place) => this.pointsNear(place.coords), {
    during: (place) => this.searched(place).copyWith({ isLoading: true }),
    done: (points, place) => this.searched(place).copyWith({ points }),
    failed: ({ failure: error }, place) => this.searched(place).copyWith({ error }),
  });

  constructor() {
    super(new PickupPointsState<Point>());
  }

  protected abstract pointsNear(position: Coordinates): Promise<readonly Point[]>;

  private searched(place: Place) {
    return new PickupPointsState<Point>().copyWith({ place });
  }
}

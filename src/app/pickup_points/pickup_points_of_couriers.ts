import type {
  BoxNowBox,
  GenikiTaxydromikiOffice,
  SpeedyOffice,
} from "@/core/data/models/pickup_points";
import type { Coordinates } from "@/core/data/models/place";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { PickupPointsCubit } from "./pickup_points_cubit";

export class BoxNowBoxesCubit extends PickupPointsCubit<BoxNowBox> {
  constructor(
    private readonly repository: Pick<Repository, "fetchBoxNowBoxes"> = locate("repository"),
  ) {
    super();
  }

  protected async pointsNear(position: Coordinates) {
    return (await this.repository.fetchBoxNowBoxes(position)).boxes;
  }
}

export class SelectGtDropoffPointCubit extends PickupPointsCubit<GenikiTaxydromikiOffice> {
  constructor(
    private readonly repository: Pick<Repository, "fetchGenikiTaxydromikiOffices"> = locate(
      "repository",
    ),
  ) {
    super();
  }

  protected async pointsNear(position: Coordinates) {
    return (await this.repository.fetchGenikiTaxydromikiOffices(position)).offices;
  }
}

/** This courier is asked once at a time. Of the places chosen meanwhile, only the last is looked up. */
export class SpeedyOfficesCubit extends PickupPointsCubit<SpeedyOffice> {
  private running: Promise<unknown> = Promise.resolve();
  private newest: Coordinates | undefined;

  constructor(
    private readonly parcelWeight: number,
    private readonly repository: Pick<Repository, "fetchSpeedyOffices"> = locate("repository"),
  ) {
    super();
  }

  protected async pointsNear(position: Coordinates): Promise<readonly SpeedyOffice[]> {
    this.newest = position;
    await this.running;
    if (position !== this.newest) return [];
    const answering = this.repository.fetchSpeedyOffices(position, this.parcelWeight);
    this.running = answering.catch(() => {});
    return (await answering).offices;
  }
}

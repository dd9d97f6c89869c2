import { expect, it } from "vitest";
import { Coordinates, Place } from "@/core/data/models/place";
import { BoxNowBoxesCubit, SpeedyOfficesCubit } from "./pickup_points_of_couriers";

const settle = () => new Promise((resolve) => setTimeout(resolve));

const place = (lat: number) =>
  new Place({ id: `${lat}`, regionAddress: "", coords: new Coordinates({ lat, lng: 1 }) });

/** Answers each search with its own latitude when it is told to, in any order. */
class Courier {
  readonly asked: number[] = [];
  private readonly answers = new Map<number, { resolve(answer: unknown): void; reject(): void }>();

  search = ({ lat }: Coordinates) => {
    this.asked.push(lat);
    return new Promise<never>((resolve, reject) =>
      this.answers.set(lat, { resolve: resolve as never, reject }),
    );
  };

  async answer(lat: number, isFine = true) {
    const answer = this.answers.get(lat);
    if (isFine) answer?.resolve({ boxes: [lat], offices: [lat] });
    else answer?.reject();
    await settle();
  }
}

it("never shows the lockers of a place that was left", async () => {
  const courier = new Courier();
  const lockers = new BoxNowBoxesCubit({ fetchBoxNowBoxes: courier.search });
  void lockers.search(place(1));
  void lockers.search(place(2));
  await courier.answer(2);
  await courier.answer(1);
  expect(lockers.state.points).toEqual([2]);
  void lockers.search(place(3));
  await courier.answer(3, false);
  expect([lockers.state.points, lockers.state.error?.message]).toEqual([
    [],
    "something_went_wrong",
  ]);
});

it("asks one courier for one place at a time, and then for the last one", async () => {
  const courier = new Courier();
  const offices = new SpeedyOfficesCubit(2, { fetchSpeedyOffices: courier.search });
  for (const lat of [1, 2, 3]) {
    void offices.search(place(lat));
    await settle();
  }
  expect(courier.asked).toEqual([1]);
  await courier.answer(1, false);
  expect([courier.asked, offices.state.isLoading]).toEqual([[1, 3], true]);
  await courier.answer(3);
  expect(offices.state.points).toEqual([3]);
});

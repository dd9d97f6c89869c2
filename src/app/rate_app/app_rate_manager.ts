import { preferences, type TextStore } from "@/platform/preferences";

const day = 24 * 60 * 60 * 1000;

const prefix = "zarnel_rateMyApp_";
const minimumDate = `${prefix}minimumDate`;
const launches = `${prefix}launches`;
const doNotOpenAgain = `${prefix}doNotOpenAgain`;

export class AppRateManager {
  constructor(private readonly store: TextStore = preferences) {}

  /** Not before the fifth day and the tenth start, and never again after an answer. */
  get shouldRequestRating(): boolean {
    return !this.hasAnswered && this.launches >= 10 && Date.now() > this.minimumDate;
  }

  /** Whether the app has been started often enough for its first questions to be settled. */
  get minLaunchesReached(): boolean {
    return this.launches >= 4;
  }

  recordLaunch(): void {
    this.write(this.minimumDate, this.launches + 1, this.hasAnswered);
  }

  stopAsking(): void {
    this.write(this.minimumDate, this.launches, true);
  }

  remindLater(): void {
    this.write(Date.now() + 3 * day, this.launches - 10, this.hasAnswered);
  }

  private get minimumDate(): number {
    return Number(this.store.read(minimumDate)) || Date.now() + 5 * day;
  }

  private get launches(): number {
    return Number(this.store.read(launches)) || 0;
  }

  private get hasAnswered(): boolean {
    return this.store.read(doNotOpenAgain) === "true";
  }

  private write(date: number, count: number, answered: boolean): void {
    void this.store.write(minimumDate, String(date));
    void this.store.write(launches, String(count));
    void this.store.write(doNotOpenAgain, String(answered));
  }
}

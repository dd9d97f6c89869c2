import { Analytics } from "@/core/analytics/analytics";
import { Cubit } from "@/packages/bloc/cubit";
import { StoredState } from "@/packages/bloc/stored_state";
import { Value } from "@/packages/equality/value";
import { formatLocalDateTime, parseDateTime } from "@/packages/record/date_time";

const day = 24 * 60 * 60 * 1000;

export class FacebookRetentionState extends Value {
  constructor(
    /** When the home screen was first seen on this phone. */
    readonly initialOpenDate?: Date,
    readonly d2RetentionLogged = false,
    readonly d7RetentionLogged = false,
  ) {
    super();
  }

  static fromMap(map: Record<string, unknown>): FacebookRetentionState {
    return new FacebookRetentionState(
      parseDateTime(String(map.initial_open_date)),
      map.d2_retention_logged === true,
      map.d7_retention_logged === true,
    );
  }

  toMap(): Record<string, unknown> {
    const { initialOpenDate: date } = this;
    return {
      initial_open_date: date ? formatLocalDateTime(date) : "null",
      d2_retention_logged: this.d2RetentionLogged,
      d7_retention_logged: this.d7RetentionLogged,
    };
  }
}

const stored = new StoredState(
  "phone",
  "FacebookRetentionCubit",
  (json) => FacebookRetentionState.fromMap(json as Record<string, unknown>),
  (state: FacebookRetentionState) => state.toMap(),
);

/** Tells the social network's advertisements who came back after two days and after seven. */
export class FacebookRetentionCubit extends Cubit<FacebookRetentionState> {
  constructor() {
    super(stored.restore() ?? new FacebookRetentionState());
    stored.follow(this);
  }

  logUserRetention(): void {
    const { initialOpenDate, d2RetentionLogged, d7RetentionLogged } = this.state;
    if (d2RetentionLogged && d7RetentionLogged) return;
    if (!initialOpenDate) {
      this.emit(this.state.copyWith({ initialOpenDate: new Date() }));
      return;
    }
    const days = Math.trunc((Date.now() - initialOpenDate.getTime()) / day);
    if (!d2RetentionLogged && days > 1) {
      Analytics.logD2Retention();
      this.emit(this.state.copyWith({ d2RetentionLogged: true }));
    }
    if (!d7RetentionLogged && days > 6) {
      Analytics.logD7Retention();
      this.emit(this.state.copyWith({ d7RetentionLogged: true }));
    }
  }
}

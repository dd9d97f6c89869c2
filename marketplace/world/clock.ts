export interface Span {
  days?: number;
  hours?: number;
  minutes?: number;
  seconds?: number;
}

const lengthOf = ({ days = 0, hours = 0, minutes = 0, seconds = 0 }: Span) =>
  (((days * 24 + hours) * 60 + minutes) * 60 + seconds) * 1000;

interface Appointment {
  time: number;
  act: () => void;
}

/** The world's time. It goes on as everybody's does, until someone turns it forward. */
export class Clock {
  private ahead = 0;
  /** The next appointment comes first. */
  private appointments: Appointment[] = [];

  /** Called whenever time has passed. */
  constructor(private readonly lookAround: () => void) {}

  now(): Date {
    return new Date(Date.now() + this.ahead);
  }

  in(span: Span): Date {
    return new Date(this.now().getTime() + lengthOf(span));
  }

  ago(span: Span): Date {
    return new Date(this.now().getTime() - lengthOf(span));
  }

  /** Has something done at a time, or as soon as the clock is next looked at. */
  at(date: Date, act: () => void) {
    const time = date.getTime();
    const later = this.appointments.findIndex((each) => each.time > time);
    this.appointments.splice(later < 0 ? this.appointments.length : later, 0, { time, act });
  }

  /** Lets time pass; all that becomes due on the way happens in turn, each at its own time. */
  turn(span: Span = {}) {
    const end = this.in(span).getTime();
    for (let next = this.appointments[0]; next && next.time <= end; next = this.appointments[0]) {
      this.appointments.shift();
      this.setForward(next.time);
      next.act();
    }
    this.setForward(end);
    this.lookAround();
  }

  reset() {
    this.ahead = 0;
    this.appointments = [];
  }

  private setForward(time: number) {
    this.ahead = Math.max(this.ahead, time - Date.now());
  }
}

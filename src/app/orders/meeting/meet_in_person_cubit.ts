import { RequestCubit } from "@/core/containers/request_cubit";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { answersOnce, type IsTaken } from "../order_answers";
import type { OrderBloc } from "../order_bloc";
import { RefreshOrder } from "../order_event";

type Running = "isRejecting" | "isStartingMeeting" | "isAcceptingItem" | "isRejectingItem";
type Outcome = "isMeetingRestarted" | "isItemAccepted" | "isItemRejected";

export class MeetInPersonState extends Value {
  static override readonly toldOnce: News<MeetInPersonState> = [
    "isMeetingRestarted",
    "isItemAccepted",
    "isItemRejected",
    "error",
  ];

  /** One of the two is calling the meeting off. */
  readonly isRejecting: boolean = false;
  /** The seller is starting the meeting, or giving it more time. */
  readonly isStartingMeeting: boolean = false;
  readonly isAcceptingItem: boolean = false;
  readonly isRejectingItem: boolean = false;
  /** The last thing that was done. */
  readonly isMeetingRestarted?: boolean;
  readonly isItemAccepted?: boolean;
  readonly isItemRejected?: boolean;
  readonly error?: ApiResponseException;
}

type Meetings = Pick<
  Repository,
  | "startMeetInPerson"
  | "restartMeetInPerson"
  | "cancelMeetInPerson"
  | "rejectMeetInPerson"
  | "acceptMeetInPersonItem"
  | "rejectMeetInPersonItem"
  | "fetchOrder"
>;

interface Step {
  readonly request: (orderId: string) => Promise<unknown>;
  readonly isTaken: IsTaken;
  readonly running: Running;
  readonly outcome?: Outcome;
}

/**
 * What the two do about their meeting, one thing at a time. It lives as long as the order's page, so
 * that an answer reaches whoever waits for it even when the order was loaded anew meanwhile.
 */
export class MeetInPersonCubit extends RequestCubit<MeetInPersonState> {
  private readonly answerOnce = answersOnce(() => this.repository.fetchOrder(this.order.orderId));

  private readonly act = this.sends(
    ({ request, isTaken }: Step) => this.answerOnce(isTaken, () => request(this.order.orderId)),
    {
      during: ({ running }) => new MeetInPersonState().copyWith({ [running]: true }),
      done: (_, { outcome }) => {
        // Only the countdown begins again: all else is as it was.
        if (outcome !== "isMeetingRestarted") this.order.add(new RefreshOrder());
        return new MeetInPersonState().copyWith(outcome ? { [outcome]: true } : {});
      },
      failed: (error) => {
        // The other one may have been quicker, or only the answer was lost.
        this.order.add(new RefreshOrder());
        return new MeetInPersonState().copyWith({ error });
      },
    },
  );

  constructor(
    private readonly order: OrderBloc,
    private readonly repository: Meetings = locate("repository"),
  ) {
    super(new MeetInPersonState());
  }

  startMeetInPerson = () =>
    this.act({
      request: this.repository.startMeetInPerson,
      isTaken: (order) => order.had("shipment_started"),
      running: "isStartingMeeting",
    });

  restartMeetInPerson = () =>
    this.act({
      request: this.repository.restartMeetInPerson,
      isTaken: ({ expiresInSeconds = 0 }) => expiresInSeconds > 0,
      running: "isStartingMeeting",
      outcome: "isMeetingRestarted",
    });

  cancelMeetInPerson = () =>
    this.act({
      request: this.repository.cancelMeetInPerson,
      isTaken: (order) => order.isShipmentCreationCancelled,
      running: "isRejecting",
    });

  rejectMeetInPerson = () =>
    this.act({
      request: this.repository.rejectMeetInPerson,
      isTaken: (order) => order.isShipmentCreationRejected,
      running: "isRejecting",
    });

  acceptMeetInPersonItem = () =>
    this.act({
      request: this.repository.acceptMeetInPersonItem,
      isTaken: (order) => order.isShipmentDelivered,
      running: "isAcceptingItem",
      outcome: "isItemAccepted",
    });

  rejectMeetInPersonItem = () =>
    this.act({
      request: this.repository.rejectMeetInPersonItem,
      isTaken: (order) => order.isShipmentDeliveryFailed,
      running: "isRejectingItem",
      outcome: "isItemRejected",
    });
}

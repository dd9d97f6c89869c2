import { RequestCubit } from "@/core/containers/request_cubit";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import type { OrderBloc } from "../order_bloc";
import { RefreshOrder } from "../order_event";

type Running = "isRejecting" | "isStartingMeeting" | "isAcceptingItem" | "isRejectingItem";
type Outcome = "isMeetingRestarted" | "isItemAccepted" | "isItemRejected";

type Request = (orderId: string) => Promise<unknown>;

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
>;

/**
 * What the two do about their meeting, one thing at a time. It lives as long as the order's page, so
 * that an answer reaches whoever waits for it even when the order was loaded anew meanwhile.
 */
export class MeetInPersonCubit extends RequestCubit<MeetInPersonState> {
  private readonly act = this.sends(
    (_: Running, request: Request, __: Outcome | undefined) => request(this.order.orderId),
    {
      during: (running) => new MeetInPersonState().copyWith({ [running]: true }),
      done: (_, __, ___, outcome) => {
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

  startMeetInPerson = () => this.do("isStartingMeeting", this.repository.startMeetInPerson);
  restartMeetInPerson = () =>
    this.do("isStartingMeeting", this.repository.restartMeetInPerson, "isMeetingRestarted");
  cancelMeetInPerson = () => this.do("isRejecting", this.repository.cancelMeetInPerson);

  rejectMeetInPerson = () => this.do("isRejecting", this.repository.rejectMeetInPerson);
  acceptMeetInPersonItem = () =>
    this.do("isAcceptingItem", this.repository.acceptMeetInPersonItem, "isItemAccepted");
  rejectMeetInPersonItem = () =>
    this.do("isRejectingItem", this.repository.rejectMeetInPersonItem, "isItemRejected");

  private do(running: Running, request: Request, outcome?: Outcome): Promise<void> {
    return this.act(running, request, outcome);
  }
}

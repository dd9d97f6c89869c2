import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { Bloc } from "@/packages/bloc/bloc";
import { Value } from "@/packages/equality/value";
import {
  type ActiveAdsBloc,
  CatchUpWithActiveAds,
  ForgetActiveAds,
  GetActiveAds,
} from "./active_ads_bloc";
import {
  type DisabledAdsManagerBloc,
  ForgetDisabledAds,
  GetDisabledAds,
} from "./disabled_ads_manager_bloc";

export abstract class ManageAdsEvent extends Value {}
export class GetAllAds extends ManageAdsEvent {
  constructor(readonly keyword?: string) {
    super();
  }
}
/** After a change: what was searched for stays, and so does the place in the lists. */
export class RefreshAllAds extends ManageAdsEvent {}

export class ManageAdsUninitialized extends Value {}

/** Loads the own listings anew, those that others see and those that they don't. */
export class ManageAdsBloc extends Bloc<ManageAdsEvent, ManageAdsUninitialized> {
  constructor(
    authentication: AuthenticationBloc,
    activeAds: ActiveAdsBloc,
    disabledAds: DisabledAdsManagerBloc,
  ) {
    super(new ManageAdsUninitialized());
    this.on(GetAllAds, ({ keyword }) => {
      activeAds.add(new GetActiveAds(keyword));
      disabledAds.add(new GetDisabledAds());
    });
    this.on(RefreshAllAds, () => {
      activeAds.add(new CatchUpWithActiveAds());
      disabledAds.add(new GetDisabledAds({ staysInSight: true }));
    });

    let owner = authentication.state.user?.id;
    this.follow(authentication.stream, ({ user }) => {
      // Whose session has ended may sign in again, and finds the page as it was.
      if (!user || user.id === owner) return;
      owner = user.id;
      activeAds.add(new ForgetActiveAds());
      disabledAds.add(new ForgetDisabledAds());
    });
  }
}

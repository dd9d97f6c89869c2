import { Cubit } from "@/packages/bloc/cubit";
import type { UserBlockedException } from "@/packages/zarnel_api/api_exception";

/** What the server said of the blocked person who uses the app; undefined for everybody else. */
export class BlockedUserCubit extends Cubit<UserBlockedException | undefined> {
  constructor() {
    super(undefined);
  }

  readonly block = (exception: UserBlockedException) => this.emit(exception);

  forget(): void {
    this.emit(undefined);
  }
}

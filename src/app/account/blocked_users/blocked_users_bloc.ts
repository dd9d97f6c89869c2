import { RequestBloc } from "@/core/containers/request_bloc";
import type { User } from "@/core/data/models/user";
import { locate } from "@/core/locator";
import { sequential } from "@/packages/bloc/transformers";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class BlockedUsersEvent extends Value {}
export class LoadBlockedUsers extends BlockedUsersEvent {}
export class UnBlockUser extends BlockedUsersEvent {
  constructor(readonly userId: string) {
    super();
  }
}

export abstract class BlockedUsersState extends Value {}
export class BlockedUsersLoading extends BlockedUsersState {}
export class BlockedUsersLoaded extends BlockedUsersState {
  static override readonly toldOnce: News<BlockedUsersLoaded> = ["unblocked"];

  /** Why the last request failed. Without any users it was the one for the list. */
  readonly error?: ApiResponseException;
  /** The last request ended a block. */
  readonly unblocked?: boolean;

  constructor(readonly users: readonly User[]) {
    super();
  }
}

export class BlockedUsersBloc extends RequestBloc<BlockedUsersEvent, BlockedUsersState> {
  constructor(repository = locate("repository")) {
    super(new BlockedUsersLoading());
    this.loads(LoadBlockedUsers, () => repository.getBlockedUsers(), {
      during: () => new BlockedUsersLoading(),
      done: (users) => new BlockedUsersLoaded(users),
      failed: (error) => new BlockedUsersLoaded([]).copyWith({ error }),
    });
    this.on(
      UnBlockUser,
      async ({ userId }, emit) => {
        if (!(this.state instanceof BlockedUsersLoaded)) return;
        await this.asks(emit, () => repository.unblockUser(userId), {
          done: () => {
            const users = this.users.filter(({ id }) => id !== userId);
            return new BlockedUsersLoaded(users).copyWith({ unblocked: true });
          },
          failed: (error) => new BlockedUsersLoaded(this.users).copyWith({ error }),
        });
      },
      sequential,
    );
    this.add(new LoadBlockedUsers());
  }

  private get users(): readonly User[] {
    return this.state instanceof BlockedUsersLoaded ? this.state.users : [];
  }
}

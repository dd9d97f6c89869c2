import { RequestCubit } from "@/core/containers/request_cubit";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class SavedItemsState<Item> extends Value {
  static override readonly toldOnce: News<SavedItemsState<unknown>> = ["error", "hasDeleted"];

  /** Undefined until the items were there once. */
  readonly items?: readonly Item[];
  readonly isLoading: boolean = true;
  readonly error?: ApiResponseException;
  readonly hasDeleted?: boolean;
}

interface Requests<Item> {
  readonly fetch: () => Promise<readonly Item[]>;
  readonly remove: (id: string) => Promise<unknown>;
}

/** The marketplace keeps these for the signed-in person to pay or be paid with. */
export abstract class SavedItemsCubit<Item extends { id: string }> extends RequestCubit<
  SavedItemsState<Item>
> {
  readonly load = this.loads(() => this.requests.fetch(), {
    during: () => this.busy,
    done: (items) => this.idle.copyWith({ items }),
    failed: (error) => this.idle.copyWith({ error }),
  });

  readonly remove = this.sends((id: string) => this.requests.remove(id), {
    during: () => this.busy,
    done: (_, id) => {
      const items = this.state.items?.filter((item) => item.id !== id);
      return this.idle.copyWith({ items, hasDeleted: true });
    },
    failed: (error) => this.idle.copyWith({ error }),
  });

  constructor(private readonly requests: Requests<Item>) {
    super(new SavedItemsState());
    void this.load();
  }

  private get idle(): SavedItemsState<Item> {
    return this.state.copyWith({ isLoading: false });
  }

  private get busy(): SavedItemsState<Item> {
    return this.state.copyWith({ isLoading: true });
  }
}

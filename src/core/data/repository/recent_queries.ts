import { list, raw } from "@/packages/record/kinds";
import type { TextStore } from "@/platform/preferences";
import type { RequestParams } from "../models/request_params";

const storeKey = "last_queries";
const kept = 10;

/** Its one member is the query, with the whole request that it was part of. */
type RecentQuery = Readonly<Record<string, RequestParams | null>>;

/** What was searched for on this device. */
export function recentQueries(store: TextStore) {
  /** The newest search comes first. */
  function read(): readonly RecentQuery[] {
    try {
      const stored: unknown = JSON.parse(store.read(storeKey) ?? "[]");
      return list(raw()).kind.read(stored) as readonly RecentQuery[];
    } catch {
      return []; // A search that can't be read is overwritten by the next one.
    }
  }

  return {
    getLastQueries: async () => read(),

    /** Reads and writes in one go, so that two quick calls both count. */
    async addQuery(typed: string, requestParams?: RequestParams): Promise<void> {
      const query = typed.trim();
      if (query === "") return;
      const others = read().filter((entry) => !Object.hasOwn(entry, query));
      const queries = [{ [query]: requestParams ?? null }, ...others].slice(0, kept);
      await store.write(storeKey, JSON.stringify(queries));
    },
  };
}

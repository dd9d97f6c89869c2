import type { Observable } from "rxjs";
import { locate } from "@/core/locator";
import { settings } from "@/core/settings";
import { reportError } from "@/packages/bloc/observer";
import { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { RemoteStatClient } from "@/packages/zarnel_api/remote_client";
import { hasInternetConnection } from "@/platform/connectivity";
import { fetch } from "@/platform/http";

const batchSize = 200;

/** Gathers which listings were seen, and reports them to the statistics host in batches. */
export class ImpressionsRepository {
  /** The sellers by their listings. A listing that is shown again before it was reported counts once. */
  private readonly pending = new Map<string, string>();
  private isSending = false;
  private userId: string | undefined;

  constructor(private readonly client: Pick<RemoteStatClient, "post"> = statisticsClient()) {}

  /** The signed-in person's own listings don't count. */
  followUserIds(ids: Observable<string | undefined>): void {
    ids.subscribe((id) => {
      this.userId = id;
    });
  }

  storeImpressionAdId(adId: string, sellerId: string): void {
    if (sellerId === this.userId || this.pending.has(adId)) return;
    this.pending.set(adId, sellerId);
    if (this.pending.size % batchSize === 0) void this.submitImpressionAds();
  }

  /** A batch that can't be delivered is lost. */
  async submitImpressionAds(): Promise<void> {
    if (this.isSending || this.pending.size === 0) return;
    this.isSending = true;
    const ids = [...this.pending.keys()].slice(0, batchSize);
    for (const id of ids) this.pending.delete(id);
    try {
      await this.client.post("/store", { body: { event: "view", ids } });
    } catch (error) {
      if (!(error instanceof ApiResponseException)) throw error;
      locate("logger").log(error.message);
    } finally {
      this.isSending = false;
    }
  }
}

function statisticsClient(): RemoteStatClient {
  return new RemoteStatClient({
    baseUrl: settings.statisticsHost,
    fetch,
    hasInternetConnection,
    reportError,
  });
}

let instance: ImpressionsRepository | undefined;

/** There is one for the whole run, whatever country or language the user turns to. */
export function impressions(): ImpressionsRepository {
  instance ??= new ImpressionsRepository();
  return instance;
}

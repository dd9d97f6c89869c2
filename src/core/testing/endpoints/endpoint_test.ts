import type { Asset } from "@/core/data/media/asset";
import type { Repository } from "@/core/data/repository/repository";
import type { Marketplace } from "../test_marketplace";

/** The calls of a test are made with this. Maria is signed in at first. */
interface Client {
  readonly repository: Repository;
  readonly marketplace: Marketplace;
  signIn(email: string): Promise<void>;
  photo(): Asset;
}

/** Tests that call the endpoints of one area against the local marketplace, by their names. */
export type EndpointTests = Readonly<Record<string, (client: Client) => Promise<void>>>;

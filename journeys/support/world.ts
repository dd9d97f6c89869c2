import type { Fault, Letter } from "../../marketplace/world/world.ts";

/** Changes the marketplace from outside, over its "/_control" addresses. */
export class World {
  constructor(private readonly url: string) {}

  reset = () => this.control("reset");

  /** Makes the next request to a path below "/api" go wrong, or the next few. */
  fail = (fault: Omit<Fault, "times"> & { times?: number }) => this.control("fault", fault);

  /** The e-mail or SMS that was sent last. */
  async lastLetter(): Promise<Letter> {
    const { letters } = await (await fetch(`${this.url}/_control/letters`)).json();
    return letters[0];
  }

  /** Any other order of the marketplace: `world.control("minimum-version", { version: "9.0.0" })`. */
  async control<Answer = unknown>(order: string, details: object = {}): Promise<Answer> {
    const answer = await fetch(`${this.url}/_control/${order}`, {
      method: "POST",
      headers: { "content-type": "application/json" },
      body: JSON.stringify(details),
    });
    if (!answer.ok) throw new Error(`${order} was refused: ${await answer.text()}`);
    return answer.json();
  }
}

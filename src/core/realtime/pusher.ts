import { distinctUntilChanged, Subject } from "rxjs";
import type { AppEnvironment } from "@/core/environment/app_environment";
import { settings } from "@/core/settings";
import { ApiException } from "@/packages/zarnel_api/api_exception";
import type { RemoteClient } from "@/packages/zarnel_api/remote_client";
import { loadPusherClient, type PusherClient } from "@/platform/pusher_client";

type Listener = (data: unknown) => void;

/** What one container hears of a channel. It stays good while connections come and go, until it is left. */
export class RealtimeChannel {
  private readonly listeners = new Map<string, Listener>();

  constructor(readonly name: string) {}

  /** One listener of the container hears an event; a new one takes its place. */
  bind(event: string, listener: Listener): void {
    this.listeners.set(event, listener);
  }

  hear(event: string, data: unknown): void {
    this.listeners.get(event)?.(data);
  }
}

/** How long to wait for a connection before the next attempt; twice as long each time. */
const firstGap = 2_000;
const longestGap = 30_000;

const authorizationGap = 10_000;

const notAdmitted = "pusher:subscription_error";

interface NotAdmitted {
  readonly error?: string;
  readonly status?: number;
}

/** Of a request that isn't its own, the library hands on the error's message alone. */
const asError = (failure: unknown) =>
  new Error(String((failure instanceof ApiException && failure.response?.status) || 0));
const withStatus = (event: NotAdmitted) => ({ status: Number(event.error), ...event });

export class Pusher {
  /** What the connection is doing: "connecting", "connected", "unavailable", … */
  readonly connectionStates;
  readonly connectionErrors = new Subject<string>();

  private readonly states = new Subject<string>();
  private client: PusherClient | undefined;
  private token: string | undefined;
  private failedAttempts = 0;
  private nextAttempt: ReturnType<typeof setTimeout> | undefined;
  /** The channels by their names, then by the containers that listen. */
  private readonly channels = new Map<string, Map<object, RealtimeChannel>>();

  constructor(
    private readonly environment: AppEnvironment,
    private readonly server: Pick<RemoteClient, "exchange">,
  ) {
    this.connectionStates = this.states.pipe(distinctUntilChanged());
  }

  /** Whether it is connected or on its way. */
  get isWanted(): boolean {
    return this.token !== undefined;
  }

  /** Stays connected from now on, with the rights of the token's holder. */
  connect(token: string): void {
    this.disconnect();
    this.token = token;
    this.failedAttempts = 0;
    void this.open(token);
  }

  disconnect(): void {
    this.token = undefined;
    this.client?.disconnect();
  }

  /** The container's own end of a channel, the same one each time. Its events begin with the next connection. */
  subscribe(name: string, container: object): RealtimeChannel {
    const isNew = !this.channels.has(name);
    const members = this.channels.get(name) ?? new Map<object, RealtimeChannel>();
    const channel = members.get(container) ?? new RealtimeChannel(name);
    this.channels.set(name, members.set(container, channel));
    if (isNew && this.client) this.join(this.client, name);
    return channel;
  }

  /** The connection leaves a channel with the last container that listens to it. */
  unsubscribe(name: string, container: object): void {
    const members = this.channels.get(name);
    if (!members?.delete(container) || members.size > 0) return;
    this.channels.delete(name);
    this.client?.unsubscribe(name);
  }

  private async open(token: string): Promise<void> {
    try {
      const Client = await loadPusherClient();
      if (this.token !== token) return;
      this.client ??= this.createClient(Client);
      this.client.connect();
    } catch (error) {
      this.connectionErrors.next(describe(error));
      this.nextAttempt = setTimeout(() => void this.open(token), this.nextGap());
    }
  }

  private createClient(Client: typeof PusherClient): PusherClient {
    const { hostname, port, protocol } = new URL(settings.realtimeHost);
    const client = new Client(this.environment.keys.pusherApiKey, {
      cluster: "eu",
      wsHost: hostname,
      wsPort: Number(port) || 80,
      wssPort: Number(port) || 443,
      forceTLS: protocol === "https:",
      enabledTransports: ["ws"],
      activityTimeout: 120_000,
      pongTimeout: 30_000,
      channelAuthorization: {
        customHandler: ({ channelName, socketId }, answer) => {
          // A connection that has taken the place of this one asks for itself.
          const isWanted = () => client.connection.socket_id === socketId;
          this.authorize(channelName, socketId).then(
            (right) => isWanted() && answer(null, right),
            (failure) => isWanted() && answer(asError(failure), null),
          );
        },
      },
    });
    client.connection.bind("state_change", ({ current }: { current: string }) =>
      this.follow(client, current),
    );
    client.connection.bind("error", (error: unknown) =>
      this.connectionErrors.next(describe(error)),
    );
    for (const name of this.channels.keys()) this.join(client, name);
    // The client began to connect before anyone could hear of it.
    this.follow(client, client.connection.state);
    return client;
  }

  /** The library would send a form. */
  private async authorize(channel: string, socketId: string): Promise<{ auth: string }> {
    const { body } = await this.server.exchange({
      method: "POST",
      url: this.environment.pusherAuthEndpoint,
      headers: { authorization: `Bearer ${this.token}`, accept: "application/json" },
      content: JSON.stringify({ socket_id: socketId, channel_name: channel }),
      timeout: 6_000,
    });
    const { auth } = body as { auth: string };
    return { auth };
  }

  /** Left to itself the client waits up to a minute after each failed attempt. */
  private follow(client: PusherClient, state: string): void {
    if (state === "connected") this.failedAttempts = 0;
    if (state !== "unavailable") clearTimeout(this.nextAttempt);
    if (state === "connecting") {
      this.nextAttempt = setTimeout(() => {
        this.states.next("unavailable");
        client.disconnect();
        client.connect();
      }, this.nextGap());
    }
    const isNextAttempt = state === "disconnected" && this.isWanted;
    if (!isNextAttempt) this.states.next(state);
  }

  private nextGap(): number {
    return Math.min(firstGap * 2 ** this.failedAttempts++, longestGap);
  }

  private join(client: PusherClient, name: string): void {
    const subscription = client.subscribe(name);
    subscription.bind_global((event: string, data: unknown) => {
      const news = event === notAdmitted ? withStatus(data as NotAdmitted) : data;
      for (const channel of this.channels.get(name)?.values() ?? []) channel.hear(event, news);
    });
    let nextTry: ReturnType<typeof setTimeout> | undefined;
    subscription.bind(notAdmitted, (event: NotAdmitted) => {
      const { status } = withStatus(event);
      clearTimeout(nextTry); // Each new connection asks as well.
      if (status === 401 || status === 403) return;
      // The connection stands, but the marketplace couldn't be asked whether we may listen.
      nextTry = setTimeout(() => {
        if (client.channel(name) === subscription) client.subscribe(name);
      }, authorizationGap);
    });
  }
}

function describe(error: unknown): string {
  const { type, data } = error as { type?: string; data?: { message?: string } };
  return data?.message ?? type ?? String(error);
}

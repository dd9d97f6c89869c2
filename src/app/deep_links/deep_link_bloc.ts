import { countsVisits, isCampaignSite, isOwnSite } from "@/app/environment/site_hosts";
import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { NotificationsBloc, NotificationsState } from "@/app/session/notifications_bloc";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { withoutSecrets } from "@/core/logging/without_secrets";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import { sequential, throttleRestartable } from "@/packages/bloc/transformers";
import { Value } from "@/packages/equality/value";
import { asResponseException, UnauthorizedFailure } from "@/packages/zarnel_api/api_exception";
import { deferredLink } from "@/platform/deferred_links";
import { redirectTarget } from "@/platform/http";
import { laterLinks, startLink } from "@/platform/incoming_links";
import { type Destination, destinationOf } from "./destinations";

export abstract class DeepLinkEvent extends Value {}
export class CheckForInitialLink extends DeepLinkEvent {}
export class HandleUri extends DeepLinkEvent {
  constructor(readonly uri: URL) {
    super();
  }

  /** The log gets no token that lets somebody into an account. */
  override toString(): string {
    return `HandleUri(${withoutSecrets(String(this.uri))})`;
  }
}

export abstract class DeepLinkState extends Value {}
export class InitialDeepLinkState extends DeepLinkState {}
export class DeepLinkLoading extends DeepLinkState {}
export class DeepLinkFailed extends DeepLinkState {
  constructor(readonly message: string) {
    super();
  }
}
/** A page of the site that the app doesn't have. */
export class OpenInWebview extends DeepLinkState {
  /** Who taps the same address again opens it again. */
  static override readonly toldOnce: readonly (keyof OpenInWebview)[] = ["url"];

  constructor(readonly url: string) {
    super();
  }
}
export class GoTo extends DeepLinkState {
  constructor(readonly destination: Destination) {
    super();
  }
}

type Endpoints = Pick<
  Repository,
  "trackVisit" | "getUserDetails" | "getSavedSearchResult" | "getConversation"
>;

const mostRedirects = 10;

/**
 * The link that is on its way, or that was tapped before it was settled which site to look on. When the site or
 * its language changes meanwhile, the next one goes on with it.
 */
let underway: URL | undefined;

let lastOpened: URL | undefined;

/** For whoever asks for another language on the page of a link: the app begins anew at home, and leads there again. */
export function repeatLastLink(): void {
  underway ??= lastOpened;
}

/** The link that the app was started with or installed for, until an open container has received it. */
let firstLink: Promise<string | undefined> | undefined;

let findFirstLink = async () => (await startLink()) ?? (await deferredLink());

/** The phone may take the window of an app that runs on. Another link may open the next one. */
export function forgetFirstLink(): void {
  firstLink = undefined;
  findFirstLink = startLink;
}

export class DeepLinkBloc extends Bloc<DeepLinkEvent, DeepLinkState> {
  private isListening = false;

  constructor(
    private readonly notifications: NotificationsBloc,
    private readonly session: Pick<AuthenticationBloc, "isSignedIn">,
    private readonly repository: Endpoints = locate("repository"),
  ) {
    super(new InitialDeepLinkState());
    this.on(CheckForInitialLink, () => this.checkForInitialLink(), sequential);
    this.on(HandleUri, ({ uri }, emit) => this.lead(uri, emit), throttleRestartable(200));
    this.follow(laterLinks, (link) => {
      if (this.isListening) this.receive(link);
      else underway = parseLink(link);
    });
  }

  private async checkForInitialLink(): Promise<void> {
    if (this.isListening) return;
    this.isListening = true;
    this.follow(this.notifications.stream, (state) => this.onNotificationsStateChange(state));
    if (underway) this.add(new HandleUri(underway));
    const message = this.notifications.takeOpenedMessage();
    if (message) this.receive(message.web_url);
    firstLink ??= findFirstLink();
    const link = await firstLink;
    if (this.isClosed) return;
    firstLink = Promise.resolve(undefined);
    this.receive(link);
  }

  private onNotificationsStateChange({ isOpenedFromNotification }: NotificationsState): void {
    if (isOpenedFromNotification) this.receive(this.notifications.takeOpenedMessage()?.web_url);
  }

  private receive(link: unknown): void {
    const uri = typeof link === "string" ? parseLink(link) : undefined;
    if (uri) this.add(new HandleUri(uri));
  }

  private async lead(uri: URL, emit: Emit<DeepLinkState>): Promise<void> {
    underway = uri;
    await this.handle(uri, emit);
    if (underway !== uri || this.isClosed) return;
    underway = undefined;
    lastOpened = uri;
  }

  private async handle(uri: URL, emit: Emit<DeepLinkState>, isTarget = false): Promise<void> {
    if (countsVisits(uri.host)) this.repository.trackVisit(String(uri)).catch(() => {});
    const destination = destinationOf(uri);
    if (destination === "home") {
      if (isCampaignSite(uri.host)) emit(new OpenInWebview(String(uri)));
      return;
    }
    emit(new DeepLinkLoading());
    if (destination === "nowhere") return;
    if (destination) return this.goTo(destination, emit);
    if (isTarget) {
      if (isOwnSite(uri.host)) emit(new OpenInWebview(String(uri)));
      return;
    }
    const target = await this.targetOf(uri);
    const isOvertaken = underway !== uri || this.isClosed;
    if (target && !isOvertaken) await this.handle(target, emit, true);
  }

  /** Some pages open only when the server has what they are to show. */
  private async goTo(destination: Destination, emit: Emit<DeepLinkState>): Promise<void> {
    const { name, values } = destination;
    const { seller = "", savedSearchId = "", conversationId = "", ...params } = values;
    try {
      if (name === "GoToUserPublicProfile") {
        const args = { seller: await this.repository.getUserDetails(seller), params };
        return emit(new GoTo({ ...destination, args }));
      }
      if (name === "GoToConversation") {
        const args = { conversation: await this.repository.getConversation(conversationId) };
        return emit(new GoTo({ ...destination, args }));
      }
      if (name === "GoToSavedSavedSearch")
        await this.repository.getSavedSearchResult(savedSearchId);
      emit(new GoTo(destination));
    } catch (error) {
      this.reportError(error);
      const isRefused = error instanceof UnauthorizedFailure;
      // The page itself has them sign in first.
      if (isRefused && !(await this.session.isSignedIn())) return emit(new GoTo(destination));
      const isForeign = name === "GoToSavedSavedSearch" && isRefused;
      const { message } = asResponseException(error);
      emit(new DeepLinkFailed(isForeign ? "Cannot access this saved search" : message));
    }
  }

  /** Mails and advertisements lead to the site by way of hosts that count visits. */
  private async targetOf(link: URL): Promise<URL | undefined> {
    try {
      let current = link;
      for (let hops = 0; hops < mostRedirects; hops++) {
        if (!/^https?:$/.test(current.protocol)) return undefined;
        const location = await redirectTarget(String(current));
        if (location === undefined) return current;
        current = new URL(location, current);
        if (isOwnSite(current.host)) return current;
      }
      throw new Error(`${withoutSecrets(String(link))} exceeded ${mostRedirects} redirects limit`);
    } catch (error) {
      this.reportError(error);
      return undefined;
    }
  }
}

export function parseLink(text: string): URL | undefined {
  try {
    return new URL(text);
  } catch {
    return undefined;
  }
}

import { parseDateTime } from "@/packages/record/date_time";
import type { Json } from "@/packages/record/field";
import { isLostConnection } from "@/platform/connection_lost";
import { ApiFailure } from "./api_failure";
import { checkedInnerMap } from "./inner_map";
import type { RemoteRequest } from "./remote_request";
import { type ErrorKind, type ErrorParts, TransportError } from "./transport_error";

/** Every failed request reaches its caller as a member of this family. */
export class ApiException extends TransportError {
  constructor(
    parts: ErrorParts,
    readonly failure = ApiFailure.fromMap(parts.response?.body, parts.response?.status),
    kind: ErrorKind = "badResponse",
  ) {
    super(kind, parts, failure.message);
  }

  static fromTransportError(error: TransportError, isOnline: boolean): ApiException {
    if (error.kind === "cancelled") return new RequestCancelledFailure(error);
    if (!isOnline) return new InternetConnectionFailure(error);
    return new (byKind[error.kind] ?? byStatus(error))(error);
  }

  /**
   * Whether the request was turned down, be it without a word or by a gateway alone. After any other failure nobody
   * knows: the request may have been carried out and its answer lost, or still be under way.
   */
  get isRefusal(): boolean {
    const { status = 0, body } = this.response ?? {};
    if (this.kind === "unknown") return false;
    if (status < 400) return (body as Json | undefined)?.success === false;
    return status < 500 && !gaveUp.includes(status);
  }

  /**
   * Whether a refusal says why. One without words doesn't, unless it is that one has to sign in, nor does a server
   * that is asked too often.
   */
  get hasReason(): boolean {
    const { status = 0, body } = this.response ?? {};
    const { error, message } = ApiFailure.fromMap(body).raw;
    const isTold = status === 401 || Boolean(error || message);
    return this.isRefusal && status >= 400 && status !== 429 && isTold;
  }

  equals(other: unknown): boolean {
    return (
      other instanceof ApiException &&
      other.kind === this.kind &&
      other.cause === this.cause &&
      other.request === this.request &&
      other.response === this.response
    );
  }

  /** The "error" object of the answer. */
  protected get details(): Json {
    return checkedInnerMap(this.failure.raw, "error") ?? {};
  }
}

/** With these somebody on the way tells that it waits no longer, while the server may still be at work. */
const gaveUp = [408, 460, 499];

/** Gives what any error tells the user. An error that is no failed request says nothing of itself. */
export const failureOf = (error: unknown): ApiFailure =>
  error instanceof ApiException ? error.failure : ApiFailure.somethingWentWrong;

export class RequestCancelledFailure extends ApiException {
  constructor(parts: ErrorParts) {
    super(parts, ApiFailure.fromMessage("request_cancelled"), "cancelled");
  }
}

export class ApiResponseException extends ApiException {}

/** The device is offline. */
export class InternetConnectionFailure extends ApiResponseException {
  constructor(parts: ErrorParts) {
    super(parts, ApiFailure.fromMessage("no_network_error"));
  }
}

/** The device is online, but the request didn't get through in time. */
export class NetworkFailure extends ApiResponseException {
  constructor(parts: ErrorParts) {
    super(parts, parts.response ? undefined : ApiFailure.fromMessage("no_network_error"));
  }
}

/** Anything that nobody expected, an answer that can't be read included. `cause` tells what it was. */
export class UnknownException extends ApiResponseException {
  constructor(parts: ErrorParts) {
    super(parts, ApiFailure.somethingWentWrong, "unknown");
  }
}

/** Turns any error into one that a container can keep and a page can show. */
export function asResponseException(error: unknown): ApiResponseException {
  if (error instanceof ApiResponseException) return error;
  const Member = isLostConnection(error) ? NetworkFailure : UnknownException;
  return new Member({ request: noRequest, cause: error });
}

/** Stands for the request of a failure that came before there was one. */
export const noRequest: RemoteRequest = {
  method: "",
  url: "",
  headers: {},
  redirect: "follow",
  answer: "json",
};

export class BadCertificateException extends ApiResponseException {
  constructor(parts: ErrorParts) {
    super(parts, ApiFailure.fromMessage("bad_certificate"), "badCertificate");
  }
}

export class UnauthorizedFailure extends ApiResponseException {}

export class ForbiddenFailure extends ApiResponseException {}

/** Identity documents are missing or not validated. */
export class KYCValidationException extends ForbiddenFailure {}

/** The action needs strong access authentication. */
export class SaaRequiredException extends ForbiddenFailure {
  /** Two-factor authentication must be set up first. */
  get isSetupAndSaaRequiredError(): boolean {
    return this.failure.code === "setup_2fa_and_saa_required";
  }

  /** The server gets it back with the code of the text message. */
  get actionChecksum(): string {
    return String(this.details.action_checksum);
  }
}

/** The account or the address of the device is blocked. */
export class UserBlockedException extends ForbiddenFailure {
  get blockedExpiresAt(): Date | undefined {
    const { expires_at } = this.details;
    return typeof expires_at === "string" ? parseDateTime(expires_at) : undefined;
  }

  get blockedUserId(): string | undefined {
    const { user_id } = this.details;
    return user_id === undefined || user_id === null ? undefined : String(user_id);
  }

  get blockedIp(): string {
    return String(this.details.ip);
  }
}

export class ResourceNotFoundFailure extends ApiResponseException {}

export class ConflictException extends ApiResponseException {}

/** An active order for the item already exists. */
export class ActiveOrderException extends ConflictException {
  /** The order as the server shows it. */
  get order(): Json {
    return checkedInnerMap(this.details, "order") ?? {};
  }

  get orderId(): string | undefined {
    return idOfOrder(this.details);
  }
}

export class PreconditionFailedException extends ApiResponseException {}

/** This version of the app is no longer supported. */
export class UnsupportedApplicationVersionFailure extends PreconditionFailedException {}

export class ValidationFailure extends ApiResponseException {}

/** Another withdrawal from the wallet is already running. */
export class WithdrawalInProgressException extends ValidationFailure {
  get orderId(): string | undefined {
    return idOfOrder(this.details);
  }
}

/** A refusal names this order. */
function idOfOrder({ order }: Json): string | undefined {
  const { id } = (order ?? {}) as Json;
  return id === undefined || id === null ? undefined : String(id);
}

export class InternalServerFailure extends ApiResponseException {}

type Member = new (parts: ErrorParts) => ApiResponseException;

const byKind: Partial<Record<ErrorKind, Member>> = {
  timeout: NetworkFailure,
  connectionError: NetworkFailure,
  badCertificate: BadCertificateException,
  unknown: UnknownException,
};

/** The members stand by status, and within a status by the code of the answer. */
const refusals: Readonly<Record<number, readonly [Member, Readonly<Record<string, Member>>?]>> = {
  401: [UnauthorizedFailure],
  403: [
    ForbiddenFailure,
    {
      kyc_doc_pending_validation: KYCValidationException,
      no_kyc_doc_exists: KYCValidationException,
      kyc_doc_not_validated: KYCValidationException,
      saa_required: SaaRequiredException,
      setup_2fa_and_saa_required: SaaRequiredException,
      "user.blocked": UserBlockedException,
    },
  ],
  404: [ResourceNotFoundFailure],
  408: [NetworkFailure],
  409: [ConflictException, { active_order_already_exists: ActiveOrderException }],
  412: [
    PreconditionFailedException,
    { unsupported_app_version: UnsupportedApplicationVersionFailure },
  ],
  422: [ValidationFailure, { withdrawal_in_progress: WithdrawalInProgressException }],
  500: [InternalServerFailure],
};

function byStatus({ response }: TransportError): Member {
  if (!response) return NetworkFailure;
  const [plain, byCode = {}] = refusals[response.status] ?? [ApiResponseException];
  const { code } = ApiFailure.fromMap(response.body);
  return (Object.hasOwn(byCode, code) && byCode[code]) || plain;
}

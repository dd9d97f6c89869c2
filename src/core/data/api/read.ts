import { asJson, type Field } from "@/packages/record/field";
import { bool, list, of, type Readable } from "@/packages/record/kinds";
import { readField } from "@/packages/record/record";
import { ApiResponseException, ResourceNotFoundFailure } from "@/packages/zarnel_api/api_exception";
import type { RemoteResponse } from "@/packages/zarnel_api/remote_response";
import { readableOnes } from "../models/readable";

/**
 * What an endpoint makes of its answer:
 *
 *     client.get(path`/users/${id}`).then(whole(UserDetails))
 */
type Reader<T> = (response: RemoteResponse) => T;

/** The answer is one record. */
export const whole =
  <T>(type: Readable<T>): Reader<T> =>
  (response) =>
    response.read((body) => type.fromJson(body));

/** Reads one member of the answer. A dotted path leads into nested objects. */
export const member =
  <T>(place: string, field: Field<T, boolean>): Reader<T> =>
  (response) =>
    response.read((body) => readField(field.at(place), place, asJson(body)));

export const recordAt = <T>(place: string, type: Readable<T>): Reader<T> =>
  member(
    place,
    of(() => type),
  );

export const recordsAt = <T>(place: string, type: Readable<T>): Reader<readonly T[]> =>
  member(place, list(of(() => type)));

/** Like `recordsAt`, without those that can't be read: so one of them doesn't take the others away. */
export const readableAt = <T>(place: string, type: Readable<T>): Reader<readonly T[]> =>
  member(
    place,
    readableOnes(() => type),
  );

export const nothing: Reader<void> = () => {};

/** What isn't there is deleted, perhaps by an earlier try whose answer was lost. */
export function gone(error: unknown): void {
  if (!(error instanceof ResourceNotFoundFailure)) throw error;
}

/** The server's "success" says that something was done: an explicit false is a failure. */
const successful =
  (success: Field<boolean, boolean>): Reader<true> =>
  (response) => {
    if (response.read((body) => readField(success, "success", asJson(body ?? {})))) return true;
    throw new ApiResponseException({ request: response.request, response });
  };

/** Done unless the server says otherwise. */
export const done = successful(bool().or(true));

/** Done only when the server says so. */
export const confirmed = successful(bool());

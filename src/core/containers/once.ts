import { reportError } from "@/packages/bloc/observer";
import {
  ApiException,
  ApiResponseException,
  asResponseException,
  InternetConnectionFailure,
} from "@/packages/zarnel_api/api_exception";
import { ApiFailure } from "@/packages/zarnel_api/api_failure";
import { hasInternetConnection } from "@/platform/connectivity";

/** Nobody can tell yet whether a request was carried out. */
export class UndecidedFailure extends ApiResponseException {
  constructor(cause?: unknown, text = "outcome_unknown") {
    super(asResponseException(cause), ApiFailure.fromMessage(text), "unknown");
  }
}

/** Nobody should wait long for a look-up: the server may hang. */
export const longestLookMs = 5_000;

/** Gives what a look-up finds, and fails as undecided when that takes longer. */
export function within<Found>(ms: number, looking: Promise<Found>): Promise<Found> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new UndecidedFailure()), ms);
  });
  return Promise.race([looking, tooLate]).finally(() => clearTimeout(timer));
}

/** Whether a look-up was refused for a reason that is to be told, such as that the session has ended. */
export const isLookRefused = (error: unknown): boolean => asResponseException(error).hasReason;

/**
 * Whether a refusal tells for certain that nothing was done. Browsers send again what broke off, and a server that
 * has carried out the first of the two may refuse the other without a word. What is one request too many is never begun.
 */
export function isNotDone(error: unknown): boolean {
  const { hasReason, response } = asResponseException(error);
  return hasReason || response?.status === 429;
}

/** So long after it was sent, a slow server may still carry out what the app has given up. */
const patienceMs = 20_000;
/** What fails sooner didn't fail by a slow server. */
const slowMs = 3_000;
const pauseMs = 1_500;
/** What an impatient request leaves of this time is spent looking, since a slow server may be done by then. */
const longestMs = 17_000;

/**
 * A request for what mustn't be done twice:
 *
 *     this.sends(
 *       once(
 *         (text: string) => repository.post(text),
 *         async (text) => (await repository.texts()).includes(text) && { answer: undefined },
 *       ),
 *       states,
 *     );
 *
 * Where no answer tells whether it was carried out, `lookUp` does, at once and again before the next try. It gives
 * the answer of a request that was carried out, nothing for one that wasn't, and fails while there is no telling.
 * A payment may still be carried out however soon its line broke, so that one is looked for as long as it can come.
 * What fails at once on a device without a connection has never left it, and nobody looks for that. With `isWanted`
 * nothing is sent once its page is gone, which goes with its person.
 */
export function once<Given extends unknown[], Answer>(
  request: (...given: Given) => Promise<Answer>,
  lookUp: (...given: Given) => Promise<{ readonly answer: Answer } | false | undefined>,
  { isPayment = false, isWanted = (): boolean => true } = {},
): (...given: Given) => Promise<Answer> {
  /** An earlier try may have been carried out, or still be on its way: then a refusal may be due to it. */
  let isOpen = false;
  let sentAt = 0;
  /** Until then it proves nothing that there is nothing to be found. */
  let settledAt = 0;

  async function look(...given: Given) {
    for (;;) {
      // An answer says how things stood when it was asked for.
      const isSettled = performance.now() >= settledAt;
      const found = await lookUp(...given).catch((error) => {
        // The line that took the answer along may be back for the next look.
        if (!isPayment || isSettled || isLookRefused(error)) throw error;
      });
      if (found || isSettled) return found;
      await new Promise((resolve) => setTimeout(resolve, pauseMs));
    }
  }

  async function find(...given: Given) {
    const left = Math.max(sentAt + longestMs - performance.now(), longestLookMs);
    try {
      return await within(left, look(...given));
    } catch (error) {
      if (isLookRefused(error)) throw error;
      reportError(error);
      throw new UndecidedFailure(error);
    }
  }

  async function attempt(...given: Given): Promise<Answer> {
    const earlier = isOpen && (await find(...given));
    if (earlier) return earlier.answer;
    const isOffline = (await hasInternetConnection()) === false;
    if (!isWanted()) throw new Error("Whoever wanted this has left");
    sentAt = performance.now();
    try {
      return await request(...given);
    } catch (error) {
      const isSlow = performance.now() - sentAt >= slowMs;
      const hasNotLeft = isOffline && !isSlow && error instanceof InternetConnectionFailure;
      const isRefused = error instanceof ApiException && error.isRefusal;
      const isOver = isRefused || hasNotLeft;
      if (!isOpen && (hasNotLeft || isNotDone(error))) throw error;
      isOpen = true;
      // What is over can't arrive later: then it is only the earlier try that is looked for, whose time has passed.
      if (!isOver && (isPayment || isSlow)) settledAt = sentAt + patienceMs;
      const found = await find(...given);
      if (!found) throw error;
      return found.answer;
    }
  }

  return async (...given) => {
    const answer = await attempt(...given);
    isOpen = false;
    return answer;
  };
}

import { ApiException } from "@/packages/zarnel_api/api_exception";

/** So long after it was sent, a slow server may still carry out what the app has given up. */
const patienceMs = 20_000;
/** What fails sooner didn't fail by a slow server. */
const slowMs = 3_000;
const pauseMs = 1_500;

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
 */
export function once<Given extends unknown[], Answer>(
  request: (...given: Given) => Promise<Answer>,
  lookUp: (...given: Given) => Promise<{ readonly answer: Answer } | false | undefined>,
): (...given: Given) => Promise<Answer> {
  /** An earlier try may have been carried out, or still be on its way: then a refusal may be due to it. */
  let isOpen = false;
  /** Until then it proves nothing that there is nothing to be found. */
  let settledAt = 0;

  async function find(...given: Given) {
    for (;;) {
      const found = await lookUp(...given);
      if (found || Date.now() >= settledAt) return found;
      await new Promise((resolve) => setTimeout(resolve, pauseMs));
    }
  }

  async function attempt(...given: Given): Promise<Answer> {
    const earlier = isOpen && (await find(...given));
    if (earlier) return earlier.answer;
    const sentAt = Date.now();
    try {
      return await request(...given);
    } catch (error) {
      if (!isOpen && error instanceof ApiException && error.isRefusal) throw error;
      isOpen = true;
      if (Date.now() - sentAt >= slowMs) settledAt = sentAt + patienceMs;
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

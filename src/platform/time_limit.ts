/** Gives a request up, together with its answer, when it takes longer. */
export async function withTimeLimit<Answer>(
  milliseconds: number,
  ask: (signal: AbortSignal) => Promise<Answer>,
): Promise<Answer> {
  const limit = new AbortController();
  const timer = setTimeout(() => limit.abort(), milliseconds);
  try {
    return await ask(limit.signal);
  } finally {
    clearTimeout(timer);
  }
}

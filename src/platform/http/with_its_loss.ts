import { lose } from "../connection_lost";

/** Whoever waits for an answer or reads it is told of a lost connection by that name. */
export async function withItsLoss(answering: Promise<Response>): Promise<Response> {
  const answer = await answering.catch(lose);
  const readBytes = answer.arrayBuffer.bind(answer);
  const readText = answer.text.bind(answer);
  answer.arrayBuffer = () => readBytes().catch(lose);
  answer.text = () => readText().catch(lose);
  return answer;
}

import { createHmac, randomInt, randomUUID, timingSafeEqual } from "node:crypto";
import type { WebSocket } from "@fastify/websocket";
import type { FastifyInstance } from "fastify";
import { signedIn } from "../http/caller.ts";
import { acceptForms, fieldsOf } from "../http/input.ts";
import { forbidden } from "../http/refusal.ts";
import { channelsOf } from "../world/channels.ts";

interface Connection {
  socket: WebSocket;
  channels: Set<string>;
}

/** The secret is known only here, so that a channel's signature can't be made anywhere else. */
const secret = randomUUID();

/** The realtime channels: who may listen to what, and the connections themselves. */
export async function realtime(server: FastifyInstance) {
  acceptForms(server);
  const connections = new Set<Connection>();

  server.post("/api/broadcasting/auth", async (request) => {
    const person = signedIn(request);
    const { socket_id: socketId, channel_name: channel } = fieldsOf(request);
    if (!socketId || !channel) throw forbidden();
    if (!channelsOf(server.world, person).includes(channel)) throw forbidden();
    return { auth: `marketplace:${sign(socketId, channel)}` };
  });

  server.get("/app/:key", { websocket: true }, (socket: WebSocket) => {
    const socketId = `${randomInt(1e9)}.${randomInt(1e9)}`;
    const connection: Connection = { socket, channels: new Set() };
    connections.add(connection);
    socket.on("close", () => connections.delete(connection));
    socket.on("message", (text: Buffer) => hear(connection, socketId, String(text)));
    send(socket, "pusher:connection_established", { socket_id: socketId, activity_timeout: 120 });
  });

  const pass = ({ channel, event, data }: { channel: string; event: string; data: unknown }) => {
    for (const { socket, channels } of connections) {
      if (channels.has(channel)) send(socket, event, data, channel);
    }
  };
  server.world.events.on("realtime", pass);
  server.addHook("onClose", async () => server.world.events.off("realtime", pass));
}

function hear({ socket, channels }: Connection, socketId: string, text: string) {
  const message = parsed(text);
  const channel = message?.data?.channel;
  if (message?.event === "pusher:ping") send(socket, "pusher:pong", {});
  if (typeof channel !== "string") return;
  if (message?.event === "pusher:unsubscribe") channels.delete(channel);
  if (message?.event !== "pusher:subscribe") return;

  const signature = String(message.data?.auth ?? "").split(":")[1] ?? "";
  if (channel.startsWith("private-") && !equal(signature, sign(socketId, channel))) {
    send(socket, "pusher:error", { code: null, message: `The signature doesn't fit ${channel}` });
    return;
  }
  channels.add(channel);
  send(socket, "pusher_internal:subscription_succeeded", {}, channel);
}

interface Message {
  event?: string;
  data?: { channel?: unknown; auth?: unknown };
}

function parsed(text: string): Message | undefined {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

function send(socket: WebSocket, event: string, data: unknown, channel?: string) {
  // The protocol wants the data as JSON text inside the JSON message.
  socket.send(JSON.stringify({ event, channel, data: JSON.stringify(data) }));
}

const sign = (socketId: string, channel: string) =>
  createHmac("sha256", secret).update(`${socketId}:${channel}`).digest("hex");

function equal(given: string, right: string) {
  return given.length === right.length && timingSafeEqual(Buffer.from(given), Buffer.from(right));
}

import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { expect, it } from "vitest";
import { fetchJson } from "./fetch_json";

it("gives up on a service that falls silent, before or within its answer", async () => {
  const server = createServer((request, answer) => {
    if (request.url === "/half") answer.write('{"half":');
    if (request.url === "/whole") answer.end('{"whole":true}');
  });
  await new Promise<void>((resolve) => server.listen(0, resolve));
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  await expect(fetchJson(`${address}/silent`, 50)).rejects.toThrow();
  await expect(fetchJson(`${address}/half`, 50)).rejects.toThrow();
  expect(await fetchJson(`${address}/whole`, 5_000)).toEqual({ whole: true });
  server.closeAllConnections();
  server.close();
});

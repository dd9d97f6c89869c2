import { afterEach, describe, expect, it, vi } from "vitest";
import { parseDateTime } from "./date_time";
import { FormatException } from "./format_exception";
import { bool, dateTime, day, int, list, mapOf, of, oneOf, type Readable, text } from "./kinds";
import { extendRecord, record } from "./record";

class Person extends record({ id: text(), fullName: text().opt() }, { equality: ["id"] }) {
  get label() {
    return this.fullName ?? "Somebody";
  }
}

class Seller extends extendRecord(Person, {
  isTrusted: bool().at("badges.trusted").or(false),
  kind: oneOf(["shop", "private", "unknown"], { unknown: "unknown" }),
  score: int().key("points", "score").or(0),
}) {}

class Node extends record({
  name: text(),
  children: list(of((): Readable<Node> => Node)).or([]),
  sizes: mapOf(int()).or({}),
  seller: of(() => Seller).opt(),
  madeAt: dateTime().opt(),
}) {}

describe("record", () => {
  it("reads, compares, copies and writes by its list of fields", () => {
    const json = {
      name: "root",
      children: [{ name: "leaf", sizes: { small: 1 } }],
      seller: {
        id: "7",
        full_name: "Eleni",
        badges: { trusted: true },
        kind: "club",
        points: 0,
        score: 5,
      },
      made_at: "2026-03-01 09:30:00Z",
    };
    const node = Node.fromJson(json);
    expect(node.children[0]?.sizes).toEqual({ small: 1 });
    expect(node.seller).toMatchObject({
      isTrusted: true,
      kind: "unknown",
      score: 0,
      label: "Eleni",
    });
    expect(node.seller).toBeInstanceOf(Person);
    expect(node.madeAt?.toISOString()).toBe("2026-03-01T09:30:00.000Z");

    expect(Node.fromJson(json).equals(node)).toBe(true);
    expect(node.copyWith({ name: "other" }).equals(node)).toBe(false);
    expect(node.copyWith({ seller: undefined }).seller).toBeUndefined();
    // @ts-expect-error a field that must be there can't be cleared
    node.copyWith({ name: undefined });
    expect(new Person({ id: "1", fullName: "A" }).equals(new Person({ id: "1" }))).toBe(true);
    expect(Node.fromJson(node.toJson()).equals(node)).toBe(true);
  });

  it.each([
    [{}, 'Node: "name" is missing'],
    [{ name: 3 }, "Node: name: expected text, found number"],
    [{ name: "a", children: [{ name: null }] }, 'Node: children: [0]: Node: "name" is missing'],
    [{ name: "a", seller: { id: "1" } }, 'Node: seller: Seller: "kind" is missing'],
    [[], "Node: expected object, found list"],
  ])("names the place of what it can't read in %j", (json, message) => {
    expect(() => Node.fromJson(json)).toThrow(new FormatException(message));
  });
});

it.each([
  ["2026-03-01", new Date(2026, 2, 1)],
  ["2026-03-01 10:20", new Date(2026, 2, 1, 10, 20)],
  ["2026-03-01T10:20:30.123456Z", new Date(Date.UTC(2026, 2, 1, 10, 20, 30, 123))],
  ["2026-03-01T10:20:30+02:00", new Date(Date.UTC(2026, 2, 1, 8, 20, 30))],
  ["tomorrow", undefined],
  ["0000-00-00 00:00:00", undefined],
])("reads the date %s", (written, expected) => {
  expect(parseDateTime(written)).toEqual(expected);
});

it("a date that was never set is none", () => {
  const read = (made_at: string) => Node.fromJson({ name: "a", made_at }).madeAt;
  expect(read("0000-00-00 00:00:00")).toBeUndefined();
  expect(() => read("tomorrow")).toThrow("made_at");
});

describe("a day", () => {
  afterEach(() => vi.unstubAllEnvs());

  it.each(["America/New_York", "Europe/Athens"])("stays the same in %s", (zone) => {
    vi.stubEnv("TZ", zone);
    const { read, write } = day().kind;
    const august = read("2026-08-01T00:00:00.000Z");
    expect(august).toEqual(new Date(2026, 7, 1));
    expect(write(august)).toBe("2026-08-01");
  });
});

import { expect, test } from "vitest";
import { readHtml } from "./html_blocks";

const plain = (html: string) =>
  readHtml(html).map(({ runs, marker = "" }) => marker + runs.map(({ text }) => text).join(""));

test.each([
  ["a text without tags &amp; with a sign", ["a text without tags & with a sign"]],
  ["one<br>two  \n three", ["one\ntwo three"]],
  ["<b>Bold </b> and more", ["Bold and more"]],
  ["<p>One</p><p> Two </p>", ["One", "Two"]],
  [
    "<ul><li>One</li><li>Two</li></ul><ol><li>First</li><li>Next</li></ol>",
    ["•One", "•Two", "1.First", "2.Next"],
  ],
  ["<script>alert(1)</script><style>b{}</style><iframe>x</iframe>safe", ["safe"]],
  ["<marquee>kept <img src=x onerror=alert(1)>words</marquee>", ["kept words"]],
  ["not < a tag", ["not < a tag"]],
])("%j", (html, expected) => expect(plain(html)).toEqual(expected));

test("formats add up", () => {
  expect(readHtml("a <b>b<i>c</i></b>")[0]?.runs).toEqual([
    { text: "a " },
    { text: "b", bold: true },
    { text: "c", bold: true, italic: true },
  ]);
});

test.each([
  ["https://zarnel.example/help", true],
  ["MAILTO:help@zarnel.example", true],
  ["tel:+302100000000", true],
  ["#", true],
  ["javascript:alert(1)", false],
  [" java\nscript:alert(1)", false],
  ["data:text/html,x", false],
  ["/relative", false],
])("the address %j opens: %s", (address, opens) => {
  const [run] = readHtml(`<a href="${address}">here</a>`)[0]?.runs ?? [];
  expect(run?.link).toBe(opens ? address : undefined);
});

import { expect, test } from "vitest";
import { startTesting } from "../testing.ts";

const market = await startTesting();

test.each([
  ["A worn book", "Hobbies / Books and comics"],
  ["Crime novel, second edition", "Hobbies / Books and comics"],
  ["Family car", "Vehicles / Cars"],
  ["Τραπέζι με τέσσερις καρέκλες", "Home and garden / Furniture / Tables and desks"],
  ["Κινητό Samsung", "Electronics / Phones / Smartphones"],
  ["Детско колело", "Sport and leisure / Bicycles"],
  ["Xyzzy", undefined],
])("a thing called %j is proposed for %s", async (title, path) => {
  const search = encodeURIComponent(title);
  const { body } = await market.call("eleni", "GET", `/categories/suggested/text?search=${search}`);
  expect(body.categories[0]?.path).toBe(path);
});

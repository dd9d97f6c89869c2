import { expect, test } from "vitest";
import { provide } from "./provide";
import { Scope } from "./scope";

class Container {
  isClosed = false;
  constructor(readonly name = "") {}
  close() {
    this.isClosed = true;
  }
}
class Account extends Container {}
class Order extends Container {}
class Price extends Container {}

/** Opens a view within another one that provides these containers. */
function open(parent: Scope | undefined, ...containers: Container[]) {
  const all = containers.map((each) => provide(each.constructor as typeof Container, () => each));
  const scope = new Scope(parent, all, []);
  return { scope, leave: scope.use() };
}

test("a sheet reads what the page below provides anywhere, the nearest page first", () => {
  const app = open(undefined, new Account("mine")).scope;
  open(open(app).scope, new Order("old"), new Price("10"));
  open(open(app).scope, new Order("new"));
  const sheet = new Scope(app, [], app.latestInside);
  expect([Order, Price, Account].map((type) => sheet.read(type).name)).toEqual([
    "new",
    "10",
    "mine",
  ]);
  expect(() => open(app).scope.read(Order)).toThrow("No Order");
});

test("which of several it means, a sheet has to be told", () => {
  const app = open(undefined).scope;
  const page = open(app).scope;
  const first = open(page, new Price("1"));
  open(page, new Price("2"));
  expect(() => new Scope(app, [], app.latestInside).read(Price)).toThrow("Which Price?");
  first.leave();
  expect(new Scope(app, [], app.latestInside).read(Price).name).toBe("2");
});

test("a container that was read closes once its view stays away", async () => {
  const order = new Order();
  const { scope, leave } = open(undefined, order);
  scope.read(Order);
  leave();
  const leaveAgain = scope.use();
  await Promise.resolve();
  expect(order.isClosed).toBe(false);
  leaveAgain();
  await Promise.resolve();
  expect(order.isClosed).toBe(true);
});

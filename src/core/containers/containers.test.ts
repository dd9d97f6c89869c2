import { beforeEach, describe, expect, it } from "vitest";
import { Paginator } from "@/core/data/models/paginator";
import { type PagedList, Paging } from "./paging";
import { RequestCubit } from "./request_cubit";

const settle = () => new Promise((resolve) => setTimeout(resolve));

/** Answers when it is told to, in any order. */
class Server<Answer> {
  private readonly waiting: { settle(answer: Answer): void; fail(error: unknown): void }[] = [];

  ask = () => new Promise<Answer>((settle, fail) => this.waiting.push({ settle, fail }));

  get requests(): number {
    return this.waiting.length;
  }

  async answer(index: number, answer: Answer | Error): Promise<void> {
    const request = this.waiting[index];
    if (answer instanceof Error) request?.fail(answer);
    else request?.settle(answer);
    await settle();
  }
}

class Texts extends RequestCubit<string> {
  readonly server = new Server<string>();
  private readonly shown = {
    during: () => "…",
    done: (answer: string) => answer,
    failed: (error: Error) => error.message,
  };

  readonly change = this.sends(this.server.ask, this.shown);
  readonly show = this.loads(this.server.ask, this.shown);

  constructor() {
    super("");
  }
}

describe("a container that asks the server", () => {
  let texts: Texts;
  let states: string[];

  beforeEach(() => {
    texts = new Texts();
    states = [];
    texts.stream.subscribe((state) => states.push(state));
  });

  it("sends a change once, however often it is tapped, and tells the same failure again", async () => {
    for (const index of [0, 1]) {
      void texts.change();
      void texts.change();
      await texts.server.answer(index, new TypeError("not for people"));
    }
    expect(texts.server.requests).toBe(2);
    expect(states).toEqual(["…", "something_went_wrong", "…", "something_went_wrong"]);
  });

  it("can send again from where its failure is heard", async () => {
    const listening = texts.stream.subscribe((state) => {
      if (state === "something_went_wrong") void texts.change();
    });
    void texts.change();
    await texts.server.answer(0, new Error());
    listening.unsubscribe();
    void texts.change();
    await texts.server.answer(1, "done");
    expect([texts.state, texts.server.requests]).toEqual(["done", 2]);
  });

  it("shows the newest answer, whichever comes last", async () => {
    void texts.show();
    void texts.show();
    await texts.server.answer(1, "new");
    await texts.server.answer(0, "old");
    expect(texts.state).toBe("new");
  });
});

describe("a list that is loaded page by page", () => {
  interface Letter {
    readonly id: string;
    readonly isBold?: boolean;
  }
  const page = (letters: string, currentPage = 1, isLast = false) => ({
    items: [...letters].map((id): Letter => ({ id })),
    paginator: new Paginator({ currentPage, nextPageUrl: isLast ? undefined : "more" }),
  });
  let pages: Server<ReturnType<typeof page>>;
  let asked: (number | undefined)[];
  let paging: Paging<ReturnType<typeof page>>;
  let list: PagedList<ReturnType<typeof page>>;
  const shown = () => list.items.map(({ id, isBold }) => (isBold ? id.toUpperCase() : id)).join("");

  beforeEach(async () => {
    pages = new Server();
    asked = [];
    const load = (number: number | undefined) => {
      asked.push(number);
      return pages.ask();
    };
    paging = new Paging(new Texts(), load, (next) => {
      list = next;
    });
    void paging.next();
    await pages.answer(0, page("ab"));
  });

  it("asks for each page once, and for none after the last", async () => {
    void paging.next();
    void paging.next();
    await pages.answer(1, page("c", 2, true));
    void paging.next();
    expect([shown(), asked]).toEqual(["abc", [undefined, 2]]);
  });

  it("keeps what is there when a page fails, and tries that one again", async () => {
    void paging.next();
    await pages.answer(1, new Error());
    expect([shown(), list.error?.message]).toEqual(["ab", "something_went_wrong"]);
    void paging.next();
    await pages.answer(2, page("c", 2, true));
    expect([shown(), list.error]).toEqual(["abc", undefined]);
    void paging.refresh();
    await pages.answer(3, new Error());
    expect([shown(), list.hasFirstFailed]).toEqual(["abc", true]);
    void paging.next();
    await pages.answer(4, page("xy"));
    expect([shown(), asked]).toEqual(["xy", [undefined, 2, 2, undefined, undefined]]);
  });

  it("drops a next page that a refresh overtook", async () => {
    void paging.next();
    void paging.refresh();
    await pages.answer(2, page("xy"));
    await pages.answer(1, page("c", 2));
    expect(shown()).toBe("xy");
  });

  it("has all of it as it is now for whoever comes back, also after a failure", async () => {
    void paging.next();
    await pages.answer(1, page("cd", 2));
    void paging.catchUp();
    await pages.answer(2, page("xb"));
    await pages.answer(3, new Error());
    expect([shown(), list.error?.message]).toEqual(["abcd", "something_went_wrong"]);
    void paging.next();
    await pages.answer(4, page("xb"));
    expect(shown()).toBe("abcd");
    await pages.answer(5, page("bcy", 2, true));
    expect([shown(), list.hasReachedMax]).toEqual(["xbcy", true]);
    expect(asked).toEqual([undefined, 2, undefined, 2, undefined, 2]);
  });

  it("misses nothing when the server's list moves up after a removal", async () => {
    paging.remove("a");
    void paging.next();
    await pages.answer(1, page("bc"));
    void paging.next();
    expect([shown(), asked]).toEqual(["bc", [undefined, 1, 2]]);
  });

  it("knows what was changed while a page was on its way", async () => {
    void paging.refresh();
    paging.remove("a");
    await pages.answer(1, page("ab"));
    paging.update("b", (letter) => ({ ...letter, isBold: true }));
    expect(shown()).toBe("B");
    await pages.answer(2, page("bc"));
    expect(shown()).toBe("Bc");
  });
});

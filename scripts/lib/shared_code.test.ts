import { expect, it } from "vitest";
import { cutSharedCode } from "./shared_code.mjs";

const module = (id: number, size: number, uses: number[] = [], onDemand: number[] = []) => ({
  id,
  text: "x".repeat(size),
  uses,
  onDemand,
});

it("gives each page all the shared code that it uses, and nothing heavy that only others use", () => {
  const [listing, search, selling] = [1, 2, 3];
  const [buttons, icons, motion, form, tip] = [10, 11, 12, 13, 14];
  const scripts = cutSharedCode({
    main: [module(0, 1000, [listing], [search, selling])],
    shared: [
      module(listing, 500, [buttons, motion]),
      module(buttons, 30_000, [icons]),
      module(icons, 2000),
      module(motion, 400_000),
      module(form, 300_000, [buttons, tip]),
      module(tip, 100),
    ],
    others: [module(search, 500, [icons, tip]), module(selling, 500, [form, motion])],
  });
  const gets = (page: number) =>
    scripts
      .filter(({ pages }) => pages.has(page))
      .flatMap(({ modules }) => modules.map((each: { id: number }) => each.id));

  expect(gets(listing)).toEqual(expect.arrayContaining([listing, buttons, icons, motion]));
  expect(gets(search)).toEqual(expect.arrayContaining([icons, tip]));
  expect(gets(selling)).toEqual(expect.arrayContaining([form, buttons, icons, tip, motion]));
  expect(gets(listing)).not.toContain(form);
  expect(gets(search)).not.toContain(motion);
  expect(gets(search)).not.toContain(form);
  expect(scripts.length).toBeLessThan(6);
});

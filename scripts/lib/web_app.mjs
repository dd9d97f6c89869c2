import { Obstacle, root, run } from "./command.mjs";
import { makeQuickToOpen } from "./quick_to_open.mjs";
import { whenChanged } from "./when_changed.mjs";

/** Builds the browser app into dist/ when its sources or settings changed since the last time. */
export const buildWebApp = () =>
  whenChanged(`${root}dist/.sources`, async () => {
    const { code, output } = await run(["expo", "export", "--platform", "web"], {
      env: { CI: "1" },
    });
    if (code !== 0) throw new Obstacle(`${output}\nThe browser app could not be built.`);
    await makeQuickToOpen(`${root}dist`);
    return output;
  });

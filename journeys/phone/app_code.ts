import { readFileSync } from "node:fs";
import { type Context, Script } from "node:vm";

/**
 * The app as its engine gets it. All phones of a process run the same code, so that it is read only once: that takes
 * longer than most visits.
 */
export class AppCode {
  private readonly text: string;
  private readonly script: Script;
  private readonly modules = new Map<string, number>();

  constructor(file: string) {
    // An emulator sees the developer's machine under this address, and the app looks for it there.
    this.text = readFileSync(file, "utf8").replace('"http://10.0.2.2:8080"', "marketplaceOfPhone");
    this.script = new Script(this.text, { filename: "app.js" });
  }

  start(globals: Context): void {
    this.script.runInContext(globals);
  }

  /** The number of the file that alone exports this name. */
  moduleWith(name: string): number {
    const known = this.modules.get(name);
    if (known !== undefined) return known;
    const start = this.text.search(new RegExp(`exports(\\.|, ")${name}\\b`));
    const [, id] = /^\},(\d+),/m.exec(this.text.slice(start)) ?? [];
    this.modules.set(name, Number(id));
    return Number(id);
  }
}

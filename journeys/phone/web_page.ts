import { createContext, runInContext } from "node:vm";
import type { Hear, View } from "./screen/view.ts";

interface Source {
  uri?: string;
  html?: string;
  baseUrl?: string;
  headers?: { name: string; value: string }[];
}

/** Shows a page of the web inside the app: its scripts run, and its buttons can be pressed. */
export function openWebPage(view: View, hear: Hear, showInside: (views: View[]) => void): void {
  const { uri = "", html, baseUrl = "", headers = [] } = view.props.newSource as Source;
  const named = headers.map(({ name, value }): [string, string] => [name, value]);
  if (html === undefined) void load(uri, { headers: [["accept-language", "en"], ...named] });
  else show(baseUrl, html);

  async function load(address: string, how: RequestInit) {
    const answer = await fetch(address, how);
    show(answer.url, await answer.text());
  }

  function show(url: string, text: string) {
    const tell = (event: string, details?: object) => hear(view.handle, event, { url, ...details });
    tell("topLoadingStart");
    runScripts(text, String(view.props.injectedJavaScriptBeforeContentLoaded ?? ""), (data) =>
      tell("topMessage", { data }),
    );
    const buttons = text.matchAll(/<button name="(.*?)" value="(.*?)">(.*?)<\/button>/g);
    const views = Array.from(buttons, ([, name = "", value = "", label]) => ({
      name: "RCTText",
      handle: {},
      props: { role: "button", padding: 16 },
      children: [{ name: "RCTRawText", handle: {}, props: { text: label }, children: [] }],
      press: () => void load(url, { method: "POST", body: new URLSearchParams({ [name]: value }) }),
    }));
    showInside(views);
    tell("topLoadingFinish");
  }
}

function runScripts(page: string, first: string, postMessage: (data: string) => void) {
  let written = "";
  const run = (text: string) => {
    for (const [, script = ""] of text.matchAll(/<script>(.*?)<\/script>/gs))
      runInContext(script, globals);
  };
  const globals: Record<string, unknown> = {
    fetch,
    navigator: { userAgent: "Android", language: "en" },
    screen: { width: 411, height: 914, colorDepth: 24 },
    ReactNativeWebView: { postMessage },
    document: {
      open() {},
      write: (text: string) => {
        written += text;
      },
      close: () => run(written),
    },
  };
  globals.window = globals;
  runInContext(first, createContext(globals));
  run(page);
}

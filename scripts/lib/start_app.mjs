/**
 * Runs in the built page, which has its text. It loads the app's own script and the texts of the language,
 * starts the app, and later loads the code of pages that are opened.
 */
export function startApp({ main, starts, texts, shared, onDemand, lost }) {
  let language = navigator.language.slice(0, 2);
  try {
    const stored = localStorage.getItem("hydrated_box/AppEnvironmentCubit");
    language = JSON.parse(stored).environment.lang;
  } catch {
    // The first visit. A wrong guess costs time alone.
  }

  const ask = (address, priority) =>
    new Promise((resolve, reject) => {
      const script = document.createElement("script");
      script.onload = resolve;
      script.onerror = () => reject(new Error(`${address} can't be had`));
      script.fetchPriority = priority;
      script.src = address;
      document.head.append(script);
    });
  const pause = () => new Promise((resolve) => setTimeout(resolve, 500));
  const asked = {};
  /** Each script once. One that gets lost is asked for again. */
  const load = (address, priority) => {
    asked[address] ??= ask(address, priority)
      .catch(() => pause().then(() => ask(address, priority)))
      .catch((error) => {
        delete asked[address];
        throw error;
      });
    return asked[address];
  };
  /** They come before pictures far below. */
  const loadNow = (scripts) => Promise.all(scripts.map((script) => load(script, "high")));

  /** What src/platform/code_on_demand.js loads a page with: its own script, and what it shares with others. */
  globalThis.loadCode = (page, address) => {
    const needed = shared.filter(([, pages]) => pages.includes(page)).map(([script]) => script);
    return loadNow([...needed, ...(address ? [address] : [])]);
  };

  const isOnline = () =>
    navigator.onLine ||
    new Promise((resolve) => addEventListener("online", resolve, { once: true }));
  /** What src/platform/all_code.ts fetches: one script after the other, behind the pictures in sight. */
  globalThis.loadAllCode = async () => {
    const scripts = [...shared.map(([script]) => script), ...onDemand];
    // What gets lost is asked for again at the end.
    for (const script of [...scripts, ...scripts]) {
      await isOnline();
      await load(script, "low").catch(() => {});
    }
  };

  const start = () => {
    for (const module of starts) __r(module);
  };
  const offerReload = () => {
    const [message, label] = lost[language] ?? lost.en;
    const notice = document.createElement("p");
    const button = document.createElement("button");
    notice.role = "alert";
    notice.textContent = message;
    button.textContent = label;
    button.onclick = () => location.reload();
    document.documentElement.lang = language;
    document.getElementById("launch").append(notice, button);
  };
  // Without its texts the app starts in English.
  const withTexts = texts[language] && loadNow([texts[language]]).catch(() => {});
  Promise.all([withTexts, loadNow(main)]).then(start, offerReload);
}

/*
 * Serves the small HTML pages that the app opens in a web view or links to. Most texts go through
 * say, which picks the request's language and escapes the result, and sendPage wraps title and
 * content. The captcha and browser pages also carry the toApp script, through which they report
 * back to the app on a channel that it has to listen to.
 */
import type { FastifyInstance } from "fastify";
import { captchaToken } from "../http/captcha.ts";
import { inLanguage, type Language, type Text } from "../http/language.ts";
import { escaped, sendPage } from "../views/page.ts";

/** Hands a text to the app, which shows the page in a web view, or in a frame when in a browser. */
const toApp = `function toApp(channel, message) {
  if (window[channel]) window[channel].postMessage(message);
  else parent.postMessage({ channel, message }, "*");
}`;

/**
 * The result is ready to be put into HTML, so callers must not escape it a second time.
 */
const say = (text: Text, language: Language) => escaped(inLanguage(text, language) as string);

/** Pages of the web site that the app shows or links to. */
export async function pages(server: FastifyInstance) {
  server.get("/resources/recaptcha", async (request, reply) => {
    const title = say(
      { en: "Are you a robot?", el: "Είστε ρομπότ;", bg: "Робот ли сте?" },
      request.lang,
    );
    const button = say(
      { en: "I am not a robot", el: "Δεν είμαι ρομπότ", bg: "Не съм робот" },
      request.lang,
    );
    // The script can follow the button because toApp is looked up on the click, not when the
    // button is parsed. The token is written as it is, inside single quotes within a double-quoted
    // attribute, so it must contain neither kind of quote.
    const content = `<button onclick="toApp('captchaHandler', '${captchaToken}')">${button}</button><script>${toApp}</script>`;
    return sendPage(reply, title, content);
  });

  server.get("/resources/browserinfo", async (request, reply) => {
    const accept = JSON.stringify(request.headers.accept ?? "").replace(/</g, "\\u003c");
    // The script runs as the page loads, so the app gets its message without a tap. The accept
    // header is filled in here because a script can't read the headers its page was requested
    // with.
    return sendPage(
      reply,
      "Browser",
      `<script>${toApp}
toApp("messageHandler", JSON.stringify({
  acceptHeader: ${accept},
  screenWidth: screen.width,
  screenHeight: screen.height,
  colorDepth: screen.colorDepth,
  userAgent: navigator.userAgent,
  timeZoneOffset: new Date().getTimezoneOffset(),
  language: navigator.language,
  javaEnabled: false,
}));</script>`,
    );
  });

  /** Banks send a buyer back to this address. The app closes their page as soon as it sees it. */
  server.get("/payments/back", async (request, reply) =>
    sendPage(
      reply,
      say(
        { en: "Back to the app", el: "Πίσω στην εφαρμογή", bg: "Обратно към приложението" },
        request.lang,
      ),
      "",
    ),
  );

  server.get("/contact", async (request, reply) => {
    const title = say({ en: "Contact us", el: "Επικοινωνία", bg: "Контакт" }, request.lang);
    const body: Text = {
      en: "On the public site, this is where people write to the support team.",
      el: "Στο δημόσιο site, εδώ γράφει κανείς στην ομάδα υποστήριξης.",
      bg: "На публичния сайт тук се пише на екипа за поддръжка.",
    };
    return sendPage(reply, title, `<p>${say(body, request.lang)}</p>`);
  });

  /** The help centre: every article that the app links to. */
  server.get<{ Params: { site: string; "*": string } }>(
    "/support/:site/*",
    async (request, reply) => {
      // The last part of the path becomes the title: "articles/how-to-pay/" gives "how to pay".
      // Empty parts are dropped, so a slash at the end does no harm, and a path with no parts
      // leaves undefined, for which the general title steps in.
      const article = request.params["*"].split("/").filter(Boolean).at(-1)?.replaceAll("-", " ");
      const title =
        article ??
        say({ en: "Help centre", el: "Κέντρο βοήθειας", bg: "Помощен център" }, request.lang);
      const body: Text = {
        en: "On the public site, this is where the article of the help centre is.",
        el: "Στο δημόσιο site, εδώ βρίσκεται το άρθρο του κέντρου βοήθειας.",
        bg: "На публичния сайт тук е статията от помощния център.",
      };
      return sendPage(reply, title, `<p>${say(body, request.lang)}</p>`);
    },
  );

  server.get("/mailbox", async (request, reply) => {
    const letters = server.world.letters.map(({ to, subject, link, sentAt }) => {
      // Already escaped by say, so it goes into the link as it is, while the link and the
      // recipient are escaped where they are used.
      const text = say(subject, request.lang);
      const linked = link ? `<a href="${escaped(link)}">${text}</a>` : text;
      return `<li>${linked}<br><small>${escaped(to)}, ${sentAt.toLocaleTimeString(request.lang)}</small></li>`;
    });
    // Joining no letters gives an empty string, which is falsy, so the sentence takes the place of
    // the list items.
    return sendPage(
      reply,
      "Emails and SMS",
      `<ul>${letters.join("") || "Nothing was sent yet."}</ul>`,
    );
  });
}

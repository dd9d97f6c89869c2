import type { FastifyInstance } from "fastify";
import { requireCaptcha } from "../http/captcha.ts";
import { isEmail } from "../http/credentials.ts";

export async function site(server: FastifyInstance) {
  server.get("/api/app.json", async (request) => ({
    minimumVersion: server.world.minimumVersion,
    deprecatedVersions: [],
    mangopayClientId: "zarnel-development",
    googleOneTap: false,
    christmas: false,
    paypal_escrow_enabled: false,
    escrow_receipt_seller: true,
    seller_feed: false,
    discount_campaigns: [],
    home_slides: [
      {
        link: {
          target: `${request.base}/categories/710`,
          text: { en: "See the bicycles", el: "Δείτε τα ποδήλατα", bg: "Вижте велосипедите" },
        },
        image: `${request.base}/pictures/slides/bicycle.svg`,
        title: {
          en: "The season of two wheels is here",
          el: "Ήρθε η εποχή των δύο τροχών",
          bg: "Сезонът на двете колела започна",
        },
        color: "#F2FDF1",
        position: 1,
        countries: ["GR", "CY", "BG"],
      },
    ],
    ...server.world.configuration,
  }));

  server.post("/api/track-visit", async () => ({ success: true }));

  server.post("/api/contact-form", async (request) => {
    const form: Record<string, string> = {};
    for await (const part of request.parts()) {
      if (part.type === "file") await part.toBuffer();
      else form[part.fieldname] = String(part.value);
    }
    if (!request.person) requireCaptcha(form["g-recaptcha-response"]);
    const isComplete = Boolean(form.name && form.message && isEmail(form.email));
    if (isComplete) return { success: true, message: null };
    return {
      success: false,
      message: {
        en: "Please give your name, your email and a message",
        el: "Συμπληρώστε το όνομά σας, το email σας και ένα μήνυμα",
        bg: "Попълнете името си, имейла си и съобщение",
      },
    };
  });
}

import type { FastifyInstance } from "fastify";
import { signedIn } from "../http/caller.ts";
import { documentsOf } from "../http/documents.ts";
import { found } from "../http/input.ts";
import { invalid, required } from "../http/refusal.ts";
import { notAPicture, pictureType } from "../http/uploads.ts";

/** Identity documents. They are looked at, and nobody here keeps them. */
export async function documents(server: FastifyInstance) {
  const { world } = server;

  server.get("/api/payments/kyc/status", async (request) => ({
    kyc_status: documentsOf(request),
  }));

  server.post("/api/payments/kyc", async (request) => {
    const profile = found(world.paymentProfiles, signedIn(request).id);
    const pages = new Set<string>();
    for await (const part of request.parts()) {
      if (part.type !== "file") continue;
      if (!pictureType(await part.toBuffer())) throw invalid({ [part.fieldname]: notAPicture });
      pages.add(part.fieldname);
    }
    if (!pages.has("front_page")) throw invalid({ front_page: required });
    profile.kycStatus = "pending";
    world.clock.at(world.clock.in({ minutes: 2 }), () => {
      if (profile.kycStatus === "pending") profile.kycStatus = "validated";
    });
    return { success: true };
  });
}

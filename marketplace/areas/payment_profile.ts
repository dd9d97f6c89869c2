/*
 * Keeps payment profiles, one per person under the person's id, and shows them to their owners.
 * The partial and complete forms create a profile or update the stored one, while tax details are
 * added to one that exists. Each route checks its fields before it changes the stored object and
 * answers through show, which hides most of the tax number. The tax form therefore has to cope
 * with getting that hidden number back.
 */
import type { FastifyInstance, FastifyRequest } from "fastify";
import { signedIn } from "../http/caller.ts";
import { found, requireFields } from "../http/input.ts";
import type { Text } from "../http/language.ts";
import { invalid } from "../http/refusal.ts";
import { type PaymentProfile, partialProfile } from "../world/payment_profiles.ts";

/**
 * Both name forms require these fields, and checkNames tests the same ones.
 */
const names = ["first_name", "last_name"];

export async function paymentProfile(server: FastifyInstance) {
  const { paymentProfiles } = server.world;
  const ownProfile = (request: FastifyRequest) => found(paymentProfiles, signedIn(request).id);

  server.get("/api/payments/profile", async (request) => show(request, ownProfile(request)));

  server.post("/api/payments/profile/partial", async (request) => {
    const { id } = signedIn(request);
    const { first_name: firstName = "", last_name: lastName = "" } = requireFields(
      request,
      ...names,
    );
    const country = request.site.code.toUpperCase();
    const profile: PaymentProfile =
      paymentProfiles.get(id) ?? partialProfile(firstName, lastName, country);
    // Assigning onto the stored profile keeps its other fields, such as the tax details. Setting
    // it again matters for a profile that was just created.
    paymentProfiles.set(id, Object.assign(profile, { firstName, lastName }));
    return show(request, ownProfile(request));
  });

  server.post("/api/payments/profile/complete", async (request) => {
    const { id } = signedIn(request);
    const fields = requireFields(
      request,
      ...names,
      "birthday",
      "nationality",
      "country_of_residence",
    );
    checkNames(fields);
    const birthday = fields.birthday ?? "";
    checkAge(request, birthday);
    const { first_name: firstName = "", last_name: lastName = "" } = fields;
    // Someone without a profile starts from one with the names just sent, so the comparison of
    // names below can't fail for them.
    const known: PaymentProfile =
      paymentProfiles.get(id) ?? partialProfile(firstName, lastName, "");
    // Documents prove one name and one birthday.
    const isSame =
      known.firstName === firstName &&
      known.lastName === lastName &&
      (known.birthday ?? birthday) === birthday;
    // Built before the stored profile is overwritten, since the status depends on comparing old
    // with new. A validated person who changes the birthday from 1990-01-01 to 1990-01-02 falls
    // back to "none"; a first birthday counts as no change.
    const given: Partial<PaymentProfile> = {
      firstName,
      lastName,
      birthday,
      nationality: fields.nationality ?? "",
      countryOfResidence: fields.country_of_residence ?? "",
      kycStatus: isSame ? known.kycStatus : "none",
      isComplete: true,
    };
    paymentProfiles.set(id, Object.assign(known, given));
    return show(request, ownProfile(request));
  });

  server.put("/api/payments/profile/tax-details", async (request) => {
    const profile = ownProfile(request);
    const fields = requireFields(
      request,
      "tax_id_number",
      "tax_primary_address",
      "tax_primary_address_country",
    );
    const known = profile.taxDetails?.number;
    const number = fields.tax_id_number ?? "";
    // The form is filled from show, so a number left alone comes back masked: "******789" for a
    // known "123456789". In that case the known number is kept.
    const isUntouched = known !== undefined && number === masked(known);
    // The pattern allows 8 to 14 letters, digits or underscores. It has no room for "*", so a mask
    // that doesn't match the known number can't be stored as a number.
    if (!isUntouched && !/^\w{8,14}$/.test(number)) throw invalid({ tax_id_number: wrongTaxId });
    profile.taxDetails = {
      number: isUntouched ? known : number,
      address: fields.tax_primary_address ?? "",
      country: fields.tax_primary_address_country ?? "",
    };
    return show(request, profile);
  });
}

const wrongTaxId: Text = {
  en: "This is not a tax number",
  el: "Αυτός δεν είναι αριθμός φορολογικού μητρώου",
  bg: "Това не е данъчен номер",
};

/** Documents are compared with the names, so these are written as there. */
function checkNames(fields: Record<string, string | undefined>) {
  // Passes "Anne-Marie O'Neil" but not "Ελένη". An empty or missing name fails as well, because at
  // least one character is needed. The error names just the fields that are wrong.
  const wrong = names.filter((name) => !/^[\p{Script=Latin}\s.'’-]+$/u.test(fields[name] ?? ""));
  if (wrong.length > 0) throw invalid(Object.fromEntries(wrong.map((name) => [name, latinOnly])));
}

const latinOnly: Text = {
  en: "Use Latin letters",
  el: "Γράψτε με λατινικούς χαρακτήρες",
  bg: "Пишете на латиница",
};

function checkAge({ server }: FastifyRequest, birthday: string) {
  const born = new Date(birthday);
  // The pattern is needed because Date accepts many other formats. A date such as 2001-13-40 fits
  // the pattern but gives an invalid Date, and as comparing that is false, it is refused too.
  if (/^\d{4}-\d\d-\d\d$/.test(birthday) && born < server.world.clock.ago({ days: 18 * 365 }))
    return;
  throw invalid({
    birthday: {
      en: "You have to be 18 or older",
      el: "Πρέπει να είστε 18 ετών και άνω",
      bg: "Трябва да имате навършени 18 години",
    },
  });
}

/**
 * Stars for all but the last three characters: "123456789" becomes "******789". With three or
 * fewer nothing would be hidden, but the tax form takes no number under eight.
 */
const masked = (number: string) => number.slice(0, -3).replace(/./g, "*") + number.slice(-3);

function show(request: FastifyRequest, profile: PaymentProfile) {
  const { kycStatus, needsTaxDetails, taxDetails } = profile;
  // The address belongs to the person and not to the profile, so it can change without any of the
  // routes here.
  const address = signedIn(request).address;
  // Missing values are sent as null because JSON leaves out undefined ones. Just "validated" gives
  // REGULAR; the other statuses share LIGHT and are told apart by their label.
  return {
    profile: {
      person_type: profile.personType,
      first_name: profile.firstName,
      last_name: profile.lastName,
      birthday: profile.birthday ?? null,
      nationality: profile.nationality,
      country_of_residence: profile.countryOfResidence,
      address_line_1: address?.line1 ?? null,
      address_line_2: address?.line2 ?? null,
      city: address?.city ?? null,
      postal_code: address?.postalCode ?? null,
      country: address?.country ?? null,
      is_complete: profile.isComplete,
      kyc_status: {
        value: kycStatus === "validated" ? "REGULAR" : "LIGHT",
        label: kycLabels[kycStatus],
        pending_validation: kycStatus === "pending",
      },
      dac7: {
        required: needsTaxDetails,
        is_complete: taxDetails !== undefined,
        tax_id_number: taxDetails ? masked(taxDetails.number) : null,
        tax_primary_address: taxDetails?.address ?? null,
        tax_primary_address_country: taxDetails?.country ?? null,
      },
    },
  };
}

/**
 * Typed by the status itself, so a new status won't compile until it has a label here.
 */
const kycLabels: Record<PaymentProfile["kycStatus"], Text> = {
  validated: { en: "Verified", el: "Επαληθευμένο", bg: "Потвърден" },
  pending: { en: "Being checked", el: "Υπό έλεγχο", bg: "Проверява се" },
  refused: { en: "Not accepted", el: "Δεν έγινε δεκτό", bg: "Не е приет" },
  none: { en: "Not verified", el: "Μη επαληθευμένο", bg: "Непотвърден" },
};

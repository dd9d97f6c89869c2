import type { FastifyRequest } from "fastify";
import { type Courier, destinationOf } from "../world/couriers.ts";
import type { Address, Person } from "../world/people.ts";
import { requireFields } from "./input.ts";

const person = ["first_name", "last_name", "phone"];
const street = ["address_line_1", "city", "postal_code", "country"];

/** What the courier has to know beside the person. One that has offices everywhere finds its own. */
function whereabouts(courier: Courier | undefined): string[] {
  if (!courier?.isIntegrated) return street;
  return destinationOf(courier) === "address" ? [] : ["delivery_point_id"];
}

/** The address of a form, which is refused when something is missing that the courier needs. */
export function addressOf(request: FastifyRequest, courier?: Courier): Address {
  const fields = requireFields(request, ...person, ...whereabouts(courier));
  const { delivery_point_id: pointId, delivery_point_address: pointAddress = "" } = fields;
  return {
    firstName: fields.first_name ?? "",
    lastName: fields.last_name ?? "",
    line1: fields.address_line_1 ?? "",
    line2: fields.address_line_2 ?? "",
    city: fields.city ?? "",
    postalCode: fields.postal_code ?? "",
    country: fields.country ?? "",
    phone: fields.phone ?? "",
    phoneCountry: fields.phone_country ?? "",
    point: pointId ? { id: pointId, address: pointAddress } : undefined,
  };
}

/** Keeps the address for the forms to come. Whoever picks things up needn't have given a street. */
export function remember(person: Person, address: Address) {
  if (address.line1) person.address = { ...address, point: undefined };
}

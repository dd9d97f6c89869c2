import type { FastifyRequest } from "fastify";
import { type Courier, destinationOf } from "../world/couriers.ts";
import type { Address } from "../world/people.ts";
import { fieldsOf } from "./input.ts";
import { invalid, required } from "./refusal.ts";

const person = ["first_name", "last_name", "phone"];
const street = ["address_line_1", "city", "postal_code", "country"];

/** The address of a form, which is refused when something is missing that the courier needs. */
export function addressOf(request: FastifyRequest, courier?: Courier): Address {
  const fields = fieldsOf(request);
  const destination = courier ? destinationOf(courier) : "address";
  const needed = [...person, ...(destination === "address" ? street : ["delivery_point_id"])];
  const missing = needed.filter((name) => !fields[name]?.trim());
  if (missing.length > 0)
    throw invalid(Object.fromEntries(missing.map((name) => [name, required])));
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

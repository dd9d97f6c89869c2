import type { FastifyInstance, FastifyRequest } from "fastify";
import { queryOf } from "../http/input.ts";
import { inLanguage, type Text } from "../http/language.ts";
import { genikiTaxydromiki } from "../world/couriers.ts";
import { type Place, places } from "../world/places.ts";

const streets: Text[] = [
  { en: "Station Street", el: "Οδός Σταθμού", bg: "ул. Гарова" },
  { en: "Market Square", el: "Πλατεία Αγοράς", bg: "пл. Пазарен" },
  { en: "Garden Street", el: "Οδός Κήπων", bg: "ул. Градинска" },
  { en: "School Street", el: "Οδός Σχολείου", bg: "ул. Училищна" },
  { en: "Sports Avenue", el: "Λεωφόρος Αθλητών", bg: "бул. Спортен" },
  { en: "Bakers' Lane", el: "Οδός Αρτοποιών", bg: "ул. Хлебарска" },
];

/** Lockers and offices where parcels are handed in and wait for their buyers. */
export async function pickupPoints(server: FastifyInstance) {
  const couriers = "/api/payments/couriers";

  server.get(`${couriers}/boxnow/boxes`, async (request) => ({
    boxes: pointsNear(request).map(({ id, street, number, place, lat, lng }) => ({
      id: `box-${id}`,
      type: "apm",
      image: "",
      lat: String(lat),
      lng: String(lng),
      title: `${street} ${number}`,
      name: `BOX NOW ${street}`,
      postalCode: place.postalCode,
      note: number % 2 ? "24/7" : "",
      addressLine1: `${street} ${number}`,
      addressLine2: inLanguage(place.label, request.lang),
    })),
  }));

  const showOffices = (request: FastifyRequest, courier: Text | string, points: Point[]) => ({
    offices: points.map(({ id, street, number, place, lat, lng }) => ({
      id: `office-${id}`,
      name: `${inLanguage(courier, request.lang)} ${street}`,
      address: `${street} ${number}, ${inLanguage(place.label, request.lang)}`,
      lat,
      lng,
      post_code: place.postalCode,
    })),
  });

  server.get(`${couriers}/speedy/offices`, async (request) => {
    // Every other office is too small for heavy parcels.
    const isHeavy = Number(queryOf(request).weight) > 10;
    const points = pointsNear(request).filter(({ number }) => !isHeavy || number % 2 === 0);
    return showOffices(request, "Speedy", points);
  });

  server.get(`${couriers}/geniki-taxydromiki/offices`, async (request) =>
    showOffices(request, genikiTaxydromiki, pointsNear(request)),
  );
}

interface Point {
  id: string;
  street: string;
  number: number;
  place: Place;
  lat: number;
  lng: number;
}

/** Gives the points of the nearest town, and none when that is far away. */
function pointsNear(request: FastifyRequest): Point[] {
  const { lat, lng } = queryOf(request);
  const distance = (place: Place) => Math.hypot(place.lat - Number(lat), place.lng - Number(lng));
  const [place] = places[request.site.code].toSorted((a, b) => distance(a) - distance(b));
  if (!place || !(distance(place) < 0.4)) return [];
  return streets.map((street, index) => ({
    id: `${place.id}-${index + 1}`,
    street: String(inLanguage(street, request.lang)),
    number: 3 + index * 5,
    place,
    lat: Number((place.lat + 0.004 * Math.sin(index * 2)).toFixed(5)),
    lng: Number((place.lng + 0.005 * Math.cos(index * 2)).toFixed(5)),
  }));
}

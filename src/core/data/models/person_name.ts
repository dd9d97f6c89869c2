import { custom, text } from "@/packages/record/kinds";

/** They turn the reading direction of whatever stands after them, amounts included. */
const directionMarks = /[\u202A-\u202E\u2066-\u2069]/g;

/** What a person calls himself, without marks that would change how the text around it reads. */
export const personName = () =>
  custom((name) => text().kind.read(name).replace(directionMarks, ""));

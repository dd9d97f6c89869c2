import { withoutDirectionMarks } from "@/packages/localization/direction_marks";
import { custom, text } from "@/packages/record/kinds";

/**
 * What a person calls himself, without marks that would change how the text around it reads, and on one line: on a line
 * of its own it could pass for something that the marketplace says.
 */
export const personName = () =>
  custom((name) => withoutDirectionMarks(text().kind.read(name)).replace(/\s+/g, " "));

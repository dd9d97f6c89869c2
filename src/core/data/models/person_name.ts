import { withoutDirectionMarks } from "@/packages/localization/direction_marks";
import { custom, text } from "@/packages/record/kinds";

/** What a person calls himself, without marks that would change how the text around it reads. */
export const personName = () => custom((name) => withoutDirectionMarks(text().kind.read(name)));

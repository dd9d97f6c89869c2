import { custom, text } from "@/packages/record/kinds";

/** Greeks write "105 63" for 10563. */
export const withoutBlanks = (code: string) => code.replace(/\s/g, "");

/** A postal code as somebody wrote it. The server gets it without blanks. */
export const postalCode = () => custom((code) => text().kind.read(code), withoutBlanks);

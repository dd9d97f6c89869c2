import { categories } from "./categories.ts";
import { control } from "./control.ts";
import { pictures } from "./pictures.ts";

/** Every area of the marketplace: a file of endpoints each. */
export const areas = [control, categories, pictures];

import { account } from "./account.ts";
import { categories } from "./categories.ts";
import { control } from "./control.ts";
import { people } from "./people.ts";
import { pictures } from "./pictures.ts";
import { signIn } from "./sign_in.ts";
import { site } from "./site.ts";
import { strongAccess } from "./strong_access.ts";

/** Every area of the marketplace: a file of endpoints each. */
export const areas = [
  control,
  site,
  signIn,
  strongAccess,
  account,
  people,
  categories,
  pictures,
];

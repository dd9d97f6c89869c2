import { locate } from "@/core/locator";
import { bool, type Readable, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { readableOnes } from "./readable";

const likeHasShipment = () => bool().or((json) => json.has_shipment === true);

export class Category extends record(
  {
    id: text(),
    name: text(),
    /** The full path, as the title of category tiles and listing pages. */
    path: text().opt(),
    breadcrumb: text().opt(),
    iconSlug: text().opt(),
    rootIconSlug: text().opt(),
    rootId: text().opt(),
    hasShipment: bool().or(false),
    allowEscrow: likeHasShipment(),
    allowMail: likeHasShipment(),
    subCategories: readableOnes((): Readable<Category> => Category)
      .key("categories")
      .or([]),
  },
  {
    written: [
      "id",
      "name",
      "path",
      "breadcrumb",
      "iconSlug",
      "rootIconSlug",
      "rootId",
      "hasShipment",
      "allowEscrow",
      "allowMail",
    ],
  },
) {
  get iconUrl(): string | undefined {
    return iconUrl(this.iconSlug);
  }

  get rootIconUrl(): string | undefined {
    return iconUrl(this.rootIconSlug);
  }

  get isLeaf(): boolean {
    return this.subCategories.length === 0;
  }
}

function iconUrl(slug: string | undefined): string | undefined {
  return slug && `${locate("environment").baseurl}/images/categories/${slug}.svg`;
}

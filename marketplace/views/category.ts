import type { Text } from "../http/language.ts";
import type { Category } from "../world/categories.ts";

export function showCategory(
  category: Category,
  { withChildren = false } = {},
): Record<string, unknown> {
  const path = category.lineage;
  const root = path[0] ?? category;
  return {
    id: category.id,
    name: category.name,
    path: joined(path, " / "),
    breadcrumb: joined(path, " > "),
    icon_slug: category.icon,
    root_id: root.id,
    root_icon_slug: root.icon,
    has_shipment: category.canShip,
    allow_escrow: category.canShip,
    allow_mail: category.canShip,
    ...(withChildren && {
      categories: category.children.map((child) => showCategory(child, { withChildren })),
    }),
  };
}

function joined(path: Category[], separator: string): Text {
  const inLanguage = (language: keyof Text) =>
    path.map((category) => category.name[language]).join(separator);
  return { en: inLanguage("en"), el: inLanguage("el"), bg: inLanguage("bg") };
}

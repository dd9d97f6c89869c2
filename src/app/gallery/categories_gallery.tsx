import { useState } from "react";
import { CategoryTile } from "@/app/categories/category_tile";
import { ExpandableCategoryTile } from "@/app/categories/expandable_category_tile";
import { Category } from "@/core/data/models/category";
import { Sample } from "@/packages/zarnel_ui/gallery/sample";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function CategoriesGallery() {
  const [chosen, setChosen] = useState("");
  const category = (id: string, name: string) => Category.fromJson({ id, name, icon_slug: "car" });
  return (
    <>
      <Sample name="Tiles">
        <CategoryTile
          title="Σπίτι και κήπος"
          subtitle="Έπιπλα, εργαλεία, φυτά"
          iconUrl={category("1", "").iconUrl}
          hasChevron
          onTap={() => setChosen("Σπίτι και κήπος")}
        />
        <CategoryTile
          isDense
          title="Без иконка"
          subtitle="По-нисък ред"
          onTap={() => setChosen("Без иконка")}
        />
        <ExpandableCategoryTile
          title="Furniture"
          subCategories={[category("2", "Tables"), category("3", "Chairs")]}
          onChoose={({ name }) => setChosen(name)}
        />
      </Sample>
      <ZText aria-live="polite">{`Chosen: ${chosen}`}</ZText>
    </>
  );
}

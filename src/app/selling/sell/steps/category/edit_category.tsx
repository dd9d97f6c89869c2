import { useEffect, useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import {
  AllCategoriesRequested,
  CategoriesBloc,
  CategoriesLoaded,
  CategoriesLoadFailed,
} from "@/app/categories/categories_bloc";
import { CategoryTile } from "@/app/categories/category_tile";
import { ExpandableCategoryTile } from "@/app/categories/expandable_category_tile";
import { t } from "@/app/common/t";
import { useClosePage } from "@/app/routing/use_page";
import type { Category } from "@/core/data/models/category";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { CategorySectionTitle } from "@/packages/zarnel_ui/category_section_title";
import { Divider } from "@/packages/zarnel_ui/divider";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { SellStepperBloc } from "../../sell_stepper_bloc";
import { SaveProductCategory } from "../../sell_stepper_event";
import { CategorySearchBar } from "./category_search";

export function EditCategory() {
  const bloc = useBloc(SellStepperBloc);
  const close = useClosePage();
  const [root, setRoot] = useState<Category>();
  const choose = (category: Category) => {
    bloc.add(new SaveProductCategory(category));
    close();
  };
  return (
    <View style={styles.page}>
      <ZAppBar title={root?.name ?? t("pick_category")} />
      <CategorySearchBar onChosen={choose} />
      <Divider />
      <Tree root={root} onOpen={setRoot} onChoose={choose} />
    </View>
  );
}

interface TreeProps {
  root: Category | undefined;
  onOpen: (root: Category) => void;
  onChoose: (category: Category) => void;
}

function Tree({ root, onOpen, onChoose }: TreeProps) {
  const categories = useBloc(CategoriesBloc);
  const state = useBlocState(CategoriesBloc);
  const load = () => categories.add(new AllCategoriesRequested());
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens
  useEffect(() => {
    const isEmpty = state instanceof CategoriesLoaded && state.categories.length === 0;
    if (isEmpty || state instanceof CategoriesLoadFailed) load();
  }, []);

  if (state instanceof CategoriesLoadFailed)
    return <RetryBlock message={state.exception.failure.message} onRetry={load} />;
  if (!(state instanceof CategoriesLoaded)) return <CentredSpinner />;
  return (
    <ScrollView key={root?.id}>
      {root ? (
        root.subCategories.map((category) => (
          <SubCategory key={category.id} category={category} onChoose={onChoose} />
        ))
      ) : (
        <Roots
          roots={state.categories}
          onTap={(category) => (category.isLeaf ? onChoose(category) : onOpen(category))}
        />
      )}
    </ScrollView>
  );
}

function SubCategory({ category, onChoose }: { category: Category } & Pick<TreeProps, "onChoose">) {
  const { name, iconUrl, isLeaf, subCategories } = category;
  return isLeaf ? (
    <CategoryTile title={name} iconUrl={iconUrl} hasChevron onTap={() => onChoose(category)} />
  ) : (
    <ExpandableCategoryTile title={name} subCategories={subCategories} onChoose={onChoose} />
  );
}

interface RootsProps {
  roots: readonly Category[];
  onTap: (root: Category) => void;
}

function Roots({ roots, onTap }: RootsProps) {
  const current = useBlocState(SellStepperBloc, ({ product }) => product.category);
  const parent = roots.find(({ id }) => id === current?.rootId);
  return (
    <>
      {current && (
        <>
          <CategorySectionTitle title={t("selected_category")} />
          <CategoryTile
            title={current.name}
            subtitle={parent?.name}
            iconUrl={parent?.iconUrl}
            isDense
          />
          <CategorySectionTitle title={t("all_categories")} />
        </>
      )}
      {roots.map((root) => (
        <CategoryTile
          key={root.id}
          title={root.name}
          iconUrl={root.iconUrl}
          hasChevron
          onTap={() => onTap(root)}
        />
      ))}
    </>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });

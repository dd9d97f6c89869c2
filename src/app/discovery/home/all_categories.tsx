import { ActivityIndicator, ScrollView } from "react-native";
import {
  AllCategoriesRequested,
  CategoriesBloc,
  CategoriesLoaded,
  CategoriesLoadFailed,
} from "@/app/common/blocs/categories_bloc";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function AllCategories() {
  const categories = useBloc(CategoriesBloc);
  const state = useBlocState(CategoriesBloc);
  if (state instanceof CategoriesLoaded) {
    return (
      <ScrollView>
        {state.categories.map((category) => (
          <ZText key={category.id}>{category.name}</ZText>
        ))}
      </ScrollView>
    );
  }
  if (state instanceof CategoriesLoadFailed) {
    return (
      <ZText onPress={() => categories.add(new AllCategoriesRequested())}>
        {t(state.exception.message)}
      </ZText>
    );
  }
  return <ActivityIndicator />;
}

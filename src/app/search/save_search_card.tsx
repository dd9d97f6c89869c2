import { t } from "@/app/common/t";
import { NoResultsActionCard } from "@/packages/zarnel_ui/feedback/no_results_container";
import { icons } from "@/packages/zarnel_ui/icons";
import { useSaveSearch } from "./use_save_search";

export function SaveSearchCard() {
  const { save, isSaving } = useSaveSearch();
  return (
    <NoResultsActionCard
      text={t("receive_email_new_ads_match_search")}
      actionLabel={t("save_search")}
      actionIcon={icons.bell}
      isLoading={isSaving}
      onPressed={save}
    />
  );
}

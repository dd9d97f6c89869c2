import { useRef } from "react";
import { StyleSheet, type View } from "react-native";
import { t } from "@/app/common/t";
import { lookup } from "@/packages/localization/localization";
import { icons } from "@/packages/zarnel_ui/icons";
import { FeatureHint } from "@/packages/zarnel_ui/showcases/feature_hint";
import { showOnce } from "@/packages/zarnel_ui/showcases/show_once";
import { useShowcase } from "@/packages/zarnel_ui/showcases/use_showcase";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { primary, zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { useSaveSearch } from "../use_save_search";
import { BorderCard } from "./border_card";
import { controlHeight } from "./control_height";

export function NotificationButton({ isSaved }: { isSaved: boolean }) {
  const { save, forget, isSaving } = useSaveSearch();
  const button = useRef<View>(null);
  useShowcase(() =>
    showOnce("has_seen_notification_showcase", button, () => (
      <FeatureHint
        target={button}
        icon={icons.saveSearch}
        text={lookup("receive_email_new_ads_match_search")}
      />
    )),
  );
  return (
    <BorderCard backgroundColor={isSaved ? primary.main : undefined}>
      <Tappable
        ref={button}
        label={t("save_search")}
        aria-pressed={isSaved}
        accessibilityState={{ checked: isSaved }}
        onPress={isSaved ? forget : save}
        hitSlop={6}
        style={styles.button}
      >
        {isSaving ? (
          <Spinner size={20} />
        ) : (
          <ZIcon
            icon={icons.saveSearch}
            size={20}
            color={isSaved ? zarnelColorsPalette.white : primary.main}
          />
        )}
      </Tappable>
    </BorderCard>
  );
}

const styles = StyleSheet.create({
  button: {
    height: controlHeight,
    width: 40,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 3,
  },
});

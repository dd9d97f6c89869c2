/*
 * Draws a bordered icon button whose colours, pressed state and tap action all follow one flag
 * from the parent. It keeps no state of its own: a tap only passes an event on through the save
 * hook, and the look changes once the parent renders it with a new isSaved.
 */
import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { BorderCard } from "@/app/common/views/border_card";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { primary, zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { useSaveSearch } from "../use_save_search";
import { controlHeight } from "./control_height";

/** Saves the search, or forgets it when it is saved. */
export function NotificationButton({ isSaved }: { isSaved: boolean }) {
  // For a visitor who isn't signed in, both callbacks open the login page and add no event.
  const { save, forget } = useSaveSearch();
  return (
    <BorderCard backgroundColor={isSaved ? primary.main : undefined}>
      <Tappable
        label={t("save_search")}
        aria-pressed={isSaved}
        onPress={isSaved ? forget : save}
        hitSlop={5}
        style={styles.button}
      >
        <ZIcon
          icon={icons.saveSearch}
          size={20}
          color={isSaved ? zarnelColorsPalette.white : primary.main}
        />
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

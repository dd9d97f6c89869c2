import { useState } from "react";
import { StyleSheet, TextInput, View } from "react-native";
import { Cubit } from "@/packages/bloc/cubit";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { PrimaryButton } from "../buttons/primary_button";
import { ZarnelOutlinedButton } from "../buttons/zarnel_outlined_button";
import { Sample } from "../gallery/sample";
import { zarnelColorsPalette } from "../tokens/colors";
import { ZText } from "../z_text";
import { useCloseOverlay } from "./close_overlay";
import { showZarnelDialog, showZarnelModalBottomSheet } from "./show_overlay";
import { ZarnelAlertDialog } from "./zarnel_alert_dialog";
import { ZarnelBottomSheet } from "./zarnel_bottom_sheet";
import { ZarnelDraggableBottomSheet } from "./zarnel_draggable_bottom_sheet";
import { ZarnelSnackbar } from "./zarnel_snackbar";

export function OverlaysGallery() {
  const [answer, setAnswer] = useState("none yet");
  const show = async (opened: { result: Promise<unknown> }) =>
    setAnswer(String(await opened.result));
  const open = (label: string, onPress: () => void) => (
    <ZarnelOutlinedButton key={label} isSmall label={label} onPress={onPress} />
  );
  return (
    <>
      <ZText aria-live="polite" style={styles.answer}>{`Answer: ${answer}`}</ZText>
      <Sample name="Dialogs">
        {open("Question", () => show(showZarnelDialog(() => <Question />)))}
        {open("Message", () =>
          show(showZarnelDialog(() => <ZarnelAlertDialog content="Your changes are saved." />)),
        )}
        {open("Must be answered", () =>
          show(showZarnelDialog(() => <Question />, { barrierDismissible: false })),
        )}
      </Sample>
      <Sample name="Sheets">
        {open("Sheet", () => show(showZarnelModalBottomSheet(() => <Choices />)))}
        {open("Sheet without a title", () =>
          show(
            showZarnelModalBottomSheet(() => (
              <ZarnelBottomSheet>
                <ZText style={styles.padded}>Only a text</ZText>
              </ZarnelBottomSheet>
            )),
          ),
        )}
        {open("Sheet with much in it", () =>
          show(showZarnelModalBottomSheet(() => <Choices count={40} />)),
        )}
        {open("Draggable sheet", () =>
          show(showZarnelModalBottomSheet(() => <Draggable count={2} />)),
        )}
        {open("Long draggable sheet", () =>
          show(showZarnelModalBottomSheet(() => <Draggable count={50} />)),
        )}
        {open("Sheet with a field", () =>
          show(showZarnelModalBottomSheet(() => <Field />, { isScrollControlled: true })),
        )}
      </Sample>
      <Sample name="A container of the page">
        <Provide all={[provide(Counter, () => new Counter(0))]}>
          <Counting />
        </Provide>
      </Sample>
      <Sample name="ZarnelSnackbar">
        {open("Info", () =>
          ZarnelSnackbar.info("The listing is in your favourites.", {
            dismissLabel: "Undo",
            onDismissClick: () => setAnswer("undone"),
          }),
        )}
        {open("Success", () => ZarnelSnackbar.success("Saved"))}
        {open("Error", () =>
          ZarnelSnackbar.error(
            "Η σύνδεση με τον διακομιστή απέτυχε. Έλεγξε τη σύνδεσή σου και δοκίμασε ξανά.",
            { onDismissClick: () => {} },
          ),
        )}
        {open("Alert", () => ZarnelSnackbar.alert("You can choose up to ten pictures."))}
        {open("Plain", () => ZarnelSnackbar.plain("Only words", 3000))}
      </Sample>
    </>
  );
}

class Counter extends Cubit<number> {
  readonly countOn = () => this.emit(this.state + 1);
}

/** The page and each sheet above it count with one and the same container. */
function Counting() {
  const count = useBlocState(Counter);
  const { countOn } = useBloc(Counter);
  const openAnother = () => showZarnelModalBottomSheet(() => <Counting />);
  return (
    <View style={styles.padded}>
      <ZText>{`Counted: ${count}`}</ZText>
      <ZarnelOutlinedButton isSmall label="Count on" onPress={countOn} />
      <ZarnelOutlinedButton isSmall label="Go on in a sheet" onPress={openAnother} />
    </View>
  );
}

function Question() {
  return (
    <ZarnelAlertDialog
      title="Delete the listing?"
      content="Buyers will no longer find it, and its messages are gone."
      confirmLabel="Delete"
      cancelLabel="Keep"
    />
  );
}

function Choices({ count = 3 }) {
  const close = useCloseOverlay();
  return (
    <ZarnelBottomSheet title="Choose one" buttonLabel="Done" onButtonPress={() => close("done")}>
      {Array.from({ length: count }, (_, index) => `Choice ${index + 1}`).map((choice) => (
        <ZarnelOutlinedButton
          key={choice}
          isSmall
          label={choice}
          style={styles.choice}
          onPress={() => close(choice)}
        />
      ))}
      <ZarnelOutlinedButton
        isSmall
        label="Ask first"
        style={styles.choice}
        onPress={async () => {
          if (await showZarnelDialog(() => <Question />).result) close("deleted");
        }}
      />
    </ZarnelBottomSheet>
  );
}

function Draggable({ count }: { count: number }) {
  const close = useCloseOverlay();
  return (
    <ZarnelDraggableBottomSheet
      header={<ZText type="titleMedium">As high as its content</ZText>}
      bottom={<PrimaryButton.filled isFullWidth label="Next" onPress={() => close("next")} />}
    >
      {Array.from({ length: count }, (_, index) => `Line ${index + 1}`).map((line) => (
        <ZText key={line} style={styles.padded}>
          {line}
        </ZText>
      ))}
    </ZarnelDraggableBottomSheet>
  );
}

function Field() {
  return (
    <ZarnelBottomSheet title="A field">
      <View style={styles.padded}>
        <TextInput
          aria-label="Your offer"
          onSubmitEditing={() => ZarnelSnackbar.error("The offer is too low")}
          submitBehavior="submit"
          style={styles.field}
        />
      </View>
    </ZarnelBottomSheet>
  );
}

const styles = StyleSheet.create({
  answer: { marginBottom: 12 },
  padded: { padding: 16, gap: 12 },
  choice: { marginHorizontal: 16, marginVertical: 6 },
  field: { borderWidth: 1, borderColor: zarnelColorsPalette.border, padding: 12 },
});

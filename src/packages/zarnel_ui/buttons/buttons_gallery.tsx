import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Sample } from "../gallery/sample";
import { icons } from "../icons";
import { ScreenWrapperWithBottomActionButton } from "../screen_wrapper_with_bottom_action_button";
import { ZText } from "../z_text";
import { ActionButton, InfoButton, ManualActionButton, RejectButton } from "./action_buttons";
import { ButtonRow } from "./button_row";
import { OutlinedBoxButton } from "./outlined_box_button";
import { PrimaryButton } from "./primary_button";
import { SecondaryButton } from "./secondary_button";
import { LinkTextSpan, TextLink } from "./text_links";
import { TranslationButton } from "./translation_button";
import { ZarnelActionButton } from "./zarnel_action_button";
import { ZarnelBottomButton } from "./zarnel_bottom_button";
import { ZarnelOutlinedButton } from "./zarnel_outlined_button";

const long = "Възстановяване на плащането към купувача при отказ";

export function ButtonsGallery() {
  const [taps, setTaps] = useState(0);
  const tap = () => setTaps(taps + 1);
  return (
    <>
      <ZText aria-live="polite" style={styles.taps}>{`Taps: ${taps}`}</ZText>
      <Sample name="ZarnelActionButton">
        <ZarnelActionButton label="Action" onPress={tap} />
        <ZarnelActionButton label="Action with icon" icon={icons.boost} onPress={tap} />
        <ZarnelActionButton label="Action loading" icon={icons.boost} isLoading onPress={tap} />
        <ZarnelActionButton label="Action disabled" isDisabled onPress={tap} />
        <ZarnelActionButton label="Action without a tap" />
        <ZarnelActionButton label={long} icon={icons.boost} onPress={tap} />
        <ZarnelActionButton label="Small and compact" isSmall isCompact onPress={tap} />
      </Sample>
      <Sample name="ZarnelOutlinedButton">
        <ZarnelOutlinedButton label="Outlined" onPress={tap} />
        <ZarnelOutlinedButton label="Outlined small" icon={icons.share} isSmall onPress={tap} />
        <ZarnelOutlinedButton label="Outlined loading" isSmall isLoading onPress={tap} />
        <ZarnelOutlinedButton label="Outlined disabled" isSmall isDisabled onPress={tap} />
        <ZarnelOutlinedButton label={long} onPress={tap} />
      </Sample>
      <Sample name="ButtonRow">
        <ButtonRow>
          <PrimaryButton.outlined label="Cancel" isPadded onPress={tap} />
          <PrimaryButton.filled label="Confirm" isPadded onPress={tap} />
        </ButtonRow>
        <ButtonRow>
          <PrimaryButton.outlined label="Отказ" isPadded onPress={tap} />
          <PrimaryButton.filled label="Изпращане на офертата" isPadded onPress={tap} />
        </ButtonRow>
        <ButtonRow>
          <InfoButton label="Yes" onPress={tap} />
          <InfoButton label="No" onPress={tap} />
          <InfoButton label="Later" onPress={tap} />
        </ButtonRow>
      </Sample>
      <Sample name="PrimaryButton">
        <PrimaryButton.filled label="Primary" isFullWidth onPress={tap} />
        <PrimaryButton.filled label="Primary disabled" isFullWidth isDisabled onPress={tap} />
        <PrimaryButton.filled
          label="Primary disabled with icon"
          icon={icons.sell}
          isFullWidth
          isDisabled
          onPress={tap}
        />
      </Sample>
      <Sample name="SecondaryButton">
        <ButtonRow>
          <SecondaryButton.filled label="Filled" icon={icons.boost} onPress={tap} />
          <SecondaryButton.outlined label="Outlined" onPress={tap} />
          <SecondaryButton.outlined label="Selected" isSelected onPress={tap} />
        </ButtonRow>
      </Sample>
      <Sample name="Wrappers">
        <ActionButton label="ActionButton" onPress={tap} />
        <InfoButton label="InfoButton" onPress={tap} />
        <RejectButton label="RejectButton" onPress={tap} />
        <ManualActionButton label="ManualActionButton" onPress={tap} />
      </Sample>
      <Sample name="TranslationButton">
        <TranslationButton isInline isLoading={false} isTranslationHidden onTap={tap} />
        <TranslationButton
          isInline={false}
          isLoading={false}
          isTranslationHidden={false}
          onTap={tap}
        />
        <TranslationButton isInline={false} isLoading isTranslationHidden onTap={tap} />
      </Sample>
      <Sample name="Links">
        <ZText>
          A running text with a <LinkTextSpan text="link in it" onTap={tap} /> and more words after
          it.
        </ZText>
        <TextLink text="Link that stands alone" onTap={tap} />
      </Sample>
      <Sample name="OutlinedBoxButton">
        <View style={styles.row}>
          <OutlinedBoxButton icon={icons.camera} label="Take a picture" onTap={tap} />
          <OutlinedBoxButton icon={icons.picture} label="Choose a picture" isDisabled onTap={tap} />
        </View>
      </Sample>
      <Sample name="ZarnelBottomButton">
        <ZarnelBottomButton label="Bottom" onPress={tap} />
        <ZarnelBottomButton label="Bottom loading" icon={icons.send} isLoading onPress={tap} />
        <ZarnelBottomButton label="Bottom disabled" isDisabled onPress={tap} />
        <ZarnelBottomButton
          label="Bottom always tappable"
          isDisabled
          isAlwaysTappable
          onPress={tap}
        />
        <ZarnelBottomButton label={long} icon={icons.send} onPress={tap} />
      </Sample>
      <Sample name="ScreenWrapperWithBottomActionButton">
        <View style={styles.page}>
          <ScreenWrapperWithBottomActionButton title="Page" label="Go on" onPress={tap}>
            <ZText>What the page shows</ZText>
          </ScreenWrapperWithBottomActionButton>
        </View>
      </Sample>
    </>
  );
}

const styles = StyleSheet.create({
  taps: { marginBottom: 12 },
  page: { height: 240 },
  row: { flexDirection: "row", gap: 8 },
});

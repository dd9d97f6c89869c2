import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { ZarnelOutlinedButton } from "../buttons/zarnel_outlined_button";
import { Sample } from "../gallery/sample";
import { icons } from "../icons";
import { Spinner } from "../spinner";
import { grey } from "../tokens/colors";
import { ZIcon } from "../z_icon";
import { ZText } from "../z_text";
import { LinearPercentIndicator } from "./linear_percent_indicator";
import { LoadingScreen } from "./loading_screen";
import { NoResultsContainer } from "./no_results_container";
import { RetryBlock } from "./retry_block";
import { ScaleAnimationCycle } from "./scale_animation_cycle";
import { UploadingProgressIndicator } from "./uploading_progress_indicator";

export function FeedbackGallery() {
  const [percent, setPercent] = useState(40);
  const [isLoading, setLoading] = useState(false);
  return (
    <>
      <Sample name="Spinner">
        <View style={styles.row}>
          <Spinner />
          <Spinner size={20} color={grey[800]} />
        </View>
      </Sample>
      <Sample name="LoadingScreen">
        <View style={styles.page}>
          <LoadingScreen />
        </View>
      </Sample>
      <Sample name="ScaleAnimationCycle">
        <View style={styles.row}>
          <ScaleAnimationCycle>
            <ZIcon icon={icons.messages} />
          </ScaleAnimationCycle>
        </View>
      </Sample>
      <Sample name="LinearPercentIndicator">
        {[0, 0.02, 0.5, 1].map((part) => (
          <LinearPercentIndicator
            key={part}
            label={`${part * 100} %`}
            percent={part}
            backgroundColor={grey[100]}
            leading={<ZText>5</ZText>}
            trailing={<ZText>{Math.round(part * 64)}</ZText>}
          />
        ))}
      </Sample>
      <Sample name="UploadingProgressIndicator">
        <UploadingProgressIndicator
          percent={percent}
          label={<ZText>{`Video: ${percent} %`}</ZText>}
        />
        <ZarnelOutlinedButton
          isSmall
          label="Go on"
          onPress={() => setPercent((percent + 20) % 120)}
        />
      </Sample>
      <Sample name="RetryOnError">
        <RetryBlock
          message="unexpected_error_occured"
          isLoading={isLoading}
          onRetry={() => setLoading(true)}
        />
      </Sample>
      <Sample name="NoResultsContainer">
        <NoResultsContainer text="Nothing was found." />
        <NoResultsContainer
          text="Δεν βρέθηκαν αγγελίες για την αναζήτησή σου."
          action={{
            text: "Αποθήκευσε την αναζήτηση και θα σε ειδοποιήσουμε μόλις μπει κάτι νέο.",
            actionLabel: "Αποθήκευση",
            actionIcon: icons.saveSearch,
            onPressed: () => {},
          }}
        />
      </Sample>
    </>
  );
}

const styles = StyleSheet.create({
  page: { height: 160 },
  row: { flexDirection: "row", alignItems: "center", gap: 16 },
});

import { type ReactNode, useEffect, useId, useRef } from "react";
import { type ScrollView, StyleSheet, View, type ViewStyle } from "react-native";
import { MovingView } from "../motion/moving_view";
import { fromTheLeft, fromTheRight } from "../motion/slides";
import { moveFocusInto } from "../overlays/focus";
import { ScrollPage } from "../scrolling/scroll_page";
import { Strip } from "../scrolling/strip";
import { Tappable } from "../tappable";
import { zarnelColorsPalette as colors, primary, withOpacity } from "../tokens/colors";
import { shadow } from "../tokens/material";
import { ZText } from "../z_text";
import { StepMarker, type StepState } from "./step_marker";

export interface WizardStep {
  /** Shown beside the marker. */
  readonly title?: string;
  /** Tells screen readers what the step is about, where no title shows. */
  readonly label?: string;
  readonly state: StepState;
  readonly content: ReactNode;
}

interface HorizontalStepperProps {
  steps: readonly WizardStep[];
  currentStep: number;
  onStepTapped?: (index: number) => void;
  /** For the room around the content. */
  contentStyle?: ViewStyle;
  /** Stands below the content. */
  children?: ReactNode;
}

export function HorizontalStepper({
  steps,
  currentStep,
  onStepTapped,
  contentStyle,
  children,
}: HorizontalStepperProps) {
  const previous = usePrevious(currentStep);
  const id = useId();
  const view = useRef<View>(null);
  useEffect(() => {
    if (currentStep !== previous) moveFocusInto(view.current);
  }, [currentStep, previous]);
  return (
    <View style={styles.stepper}>
      <Header id={id} steps={steps} currentStep={currentStep} onStepTapped={onStepTapped} />
      <ScrollPage key={currentStep}>
        <MovingView
          ref={view}
          role="group"
          aria-labelledby={`${id}${currentStep}`}
          tabIndex={-1}
          importantForAccessibility="yes"
          motion={currentStep < previous ? fromTheLeft : fromTheRight}
          style={contentStyle}
        >
          {steps[currentStep]?.content}
        </MovingView>
      </ScrollPage>
      {children}
    </View>
  );
}

/** Gives the step before the current one, the same one until that changes. */
function usePrevious(step: number): number {
  const steps = useRef({ now: step, before: step });
  if (steps.current.now !== step) steps.current = { now: step, before: steps.current.now };
  return steps.current.before;
}

function Header({
  id,
  steps,
  currentStep,
  onStepTapped,
}: Pick<HorizontalStepperProps, "steps" | "currentStep" | "onStepTapped"> & { id: string }) {
  const strip = useRef<Pick<ScrollView, "scrollTo">>(null);
  const places = useRef<number[]>([]);
  const width = useRef(0);
  const show = (index: number) =>
    strip.current?.scrollTo({ x: (places.current[index] ?? 0) - 0.6 * width.current });
  const showCurrent = () => show(currentStep);
  // biome-ignore lint/correctness/useExhaustiveDependencies: otherwise the strip stays where a finger left it
  useEffect(showCurrent, [currentStep]);

  return (
    <View
      style={styles.header}
      onLayout={({ nativeEvent }) => {
        width.current = nativeEvent.layout.width;
      }}
    >
      <Strip ref={strip} onContentSizeChange={showCurrent} contentContainerStyle={styles.strip}>
        {steps.map(({ title, label = title, state }, index) => (
          <Tappable
            // biome-ignore lint/suspicious/noArrayIndexKey: a step is its place
            key={index}
            id={`${id}${index}`}
            label={`${index + 1}. ${label}`}
            aria-current={index === currentStep ? "step" : undefined}
            accessibilityState={{ selected: index === currentStep }}
            disabled={state === "disabled"}
            onPress={() => {
              show(index);
              onStepTapped?.(index);
            }}
            onLayout={({ nativeEvent }) => {
              places.current[index] = nativeEvent.layout.x;
            }}
            hitSlop={15}
            style={styles.step}
          >
            <StepMarker state={state} isReached={index <= currentStep} />
            {title && (
              <ZText type="bodyLarge" style={titleStyles[state]}>
                {title}
              </ZText>
            )}
            {index < steps.length - 1 && (
              <View style={[styles.connector, index >= currentStep && styles.ahead]} />
            )}
          </Tappable>
        ))}
      </Strip>
    </View>
  );
}

const titleStyles = StyleSheet.create({
  indexed: {},
  editing: {},
  complete: {},
  disabled: { color: withOpacity("#000000", 0.38) },
  error: { color: colors.error },
});

const styles = StyleSheet.create({
  stepper: { flex: 1, overflow: "hidden" },
  header: { ...shadow(0.5), zIndex: 1, height: 60, backgroundColor: colors.white },
  strip: { flexGrow: 1, justifyContent: "center", alignItems: "center", paddingHorizontal: 16 },
  step: { flexDirection: "row", alignItems: "center", height: 60 },
  connector: { width: 55, height: 2.5, backgroundColor: primary.main },
  ahead: { opacity: 0.4 },
});

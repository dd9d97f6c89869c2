import Animated from "react-native-reanimated";

/** What moves by its style alone. */
export const AnimatedView = Animated.View;

export const keyframes = (frames: object) => ({ animationName: frames });

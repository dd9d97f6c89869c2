import Animated from "react-native-reanimated";

/** Such a view moves by its style alone. */
export const AnimatedView = Animated.View;

export const keyframes = (frames: object) => ({ animationName: frames });

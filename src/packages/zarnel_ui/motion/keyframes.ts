/** Such a view moves by its style alone. */
export { View as AnimatedView } from "react-native";

export const keyframes = (frames: object) => ({ animationKeyframes: frames });

/** The phone's own stack of pages. */
export { createNativeStackNavigator as createPageStack } from "@react-navigation/native-stack";

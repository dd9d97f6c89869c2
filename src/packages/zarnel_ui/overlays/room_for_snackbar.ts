import { makeMutable } from "react-native-reanimated";

/** How much of a page's foot the visible snackbar takes. */
export const roomForSnackbar = makeMutable(0);

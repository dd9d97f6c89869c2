import { makeMutable } from "react-native-reanimated";

/** How much of a page's foot the visible snackbar takes. What floats there moves up by it. */
export const roomForSnackbar = makeMutable(0);

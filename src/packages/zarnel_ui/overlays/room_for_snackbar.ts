import { Cubit } from "@/packages/bloc/cubit";

class RoomForSnackbar extends Cubit<number> {
  set(height: number): void {
    this.emit(height);
  }
}

/** The visible snackbar takes so much of a page's foot. */
export const roomForSnackbar = new RoomForSnackbar(0);

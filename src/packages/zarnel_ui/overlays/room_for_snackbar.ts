import { Cubit } from "@/packages/bloc/cubit";

class RoomForSnackbar extends Cubit<number> {
  set(height: number): void {
    this.emit(height);
  }
}

/** How much of a page's foot the visible snackbar takes. */
export const roomForSnackbar = new RoomForSnackbar(0);

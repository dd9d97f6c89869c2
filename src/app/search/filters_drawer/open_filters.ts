import { Cubit } from "@/packages/bloc/cubit";

/** The keys of the filters that are unfolded; the page remembers them while the drawer is away. */
export class OpenFilters extends Cubit<readonly string[]> {
  constructor() {
    super([]);
  }

  set(key: string, isOpen: boolean): void {
    const others = this.state.filter((each) => each !== key);
    this.emit(isOpen ? [...others, key] : others);
  }
}

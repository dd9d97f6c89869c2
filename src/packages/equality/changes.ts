/**
 * What may take the place of fields of `T`; only an optional one takes undefined, which clears it. A
 * function that hands changes on has the same signature:
 *
 *     const update = <Given>(changes: Given & Changes<State, Given>) => emit(state.copyWith(changes));
 */
export type Changes<T, Given> = {
  [K in keyof Given]: K extends keyof T
    ? T[K] extends (...args: never[]) => unknown
      ? never
      : T[K]
    : string extends K
      ? T[keyof T] // The key is known only at run time.
      : never;
};

import {
  useCallback,
  useEffect,
  useEffectEvent,
  useMemo,
  useRef,
  useSyncExternalStore,
} from "react";
import { same } from "@/packages/equality/same";
import type { AnyCubit, Cubit, Moment } from "./cubit";
import { useRead } from "./provide";
import type { TypeOf } from "./scope";

type StateOf<C> = C extends Cubit<infer State> ? State : never;

/** A container type that is provided above, or a container at hand. */
type Source<C> = TypeOf<C> | C;

function useSource<C extends AnyCubit>(source: Source<C>): C {
  const read = useRead();
  return typeof source === "function" ? read(source as TypeOf<C>) : source;
}

/**
 * Gives the container's state, or the part that `select` takes from it. The view is drawn again only when that
 * part changed.
 */
export function useBlocState<C extends AnyCubit>(source: Source<C>): StateOf<C>;
export function useBlocState<C extends AnyCubit, Part>(
  source: Source<C>,
  select: (state: StateOf<C>) => Part,
): Part;
export function useBlocState<C extends AnyCubit>(
  source: Source<C>,
  select: (state: StateOf<C>) => unknown = (state) => state,
): unknown {
  const bloc = useSource(source);
  const subscribe = useCallback(
    (redraw: () => void) => {
      const subscription = bloc.stream.subscribe(redraw);
      return () => subscription.unsubscribe();
    },
    [bloc],
  );
  const snapshot = useMemo(() => {
    let seen: { part: unknown } | undefined;
    return () => {
      const part = select(bloc.state);
      if (!seen || !same(seen.part, part)) seen = { part };
      return seen.part;
    };
  }, [bloc, select]);
  return useSyncExternalStore(subscribe, snapshot, snapshot);
}

/**
 * Hears every state in order, also those that are replaced before anything is drawn. Messages, page
 * changes and closings belong here. What happened is told by the next state alone (`toldOnce` of `Value`);
 * the previous one is there for what lasts, such as a failure that also stays on the page.
 */
export function useBlocListener<C extends AnyCubit>(
  source: Source<C>,
  listener: (previous: StateOf<C>, next: StateOf<C>) => void,
): void {
  const bloc = useSource(source);
  const listen = useEffectEvent(listener);
  const heard = useRef<{ bloc: C; moment: Moment<StateOf<C>> }>(undefined);
  if (heard.current?.bloc !== bloc) heard.current = { bloc, moment: bloc.moment };

  useEffect(() => {
    const hearNext = () => {
      const { state, next } = heard.current?.moment ?? bloc.moment;
      if (!next) return false;
      heard.current = { bloc, moment: next };
      listen(state, next.state);
      return true;
    };
    while (hearNext());
    const subscription = bloc.stream.subscribe(hearNext);
    return () => subscription.unsubscribe();
  }, [bloc]);
}

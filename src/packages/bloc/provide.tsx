import { createContext, type ReactNode, useContext, useEffect, useState } from "react";
import { type Provided, type Read, Scope, type TypeOf } from "./scope";

/** A container that is created when it is first read (or at once) and closed with its `Provide`. */
export function provide<T extends { close(): void }>(
  type: TypeOf<T>,
  create: (read: Read) => T,
  { atOnce = false } = {},
): Provided {
  return { type, create, atOnce, owned: true };
}

/** Hands on a container that belongs to somebody else, who also closes it. */
export function provideExisting<T>(type: TypeOf<T>, value: T): Provided {
  return { type, create: () => value, atOnce: false, owned: false };
}

const ScopeContext = createContext(new Scope(undefined, [], []));

interface ProvideProps {
  all?: readonly Provided[] | (() => readonly Provided[]);
  /** These containers are at work already, and take the place of `all`. */
  scope?: Scope;
  /**
   * For a sheet, or whatever else is opened by a view and drawn elsewhere. Inside it, the containers of the
   * pages and sheets below can be read as well, wherever in them they are provided.
   */
  seesBelow?: boolean;
  children: ReactNode;
}

/**
 * Hands containers down the tree. The list is read once, when the view appears; give the view
 * another `key` to start anew.
 */
export function Provide({ all = [], scope: given, seesBelow = false, children }: ProvideProps) {
  const parent = useContext(ScopeContext);
  const [scope] = useState(() => {
    if (given) return given;
    const list = typeof all === "function" ? all() : all;
    return new Scope(parent, list, seesBelow ? parent.latestInside : []);
  });
  useEffect(() => scope.use(), [scope]);
  return <ScopeContext value={scope}>{children}</ScopeContext>;
}

export function useRead(): Read {
  return useContext(ScopeContext).read;
}

export function useBloc<T>(type: TypeOf<T>): T {
  return useRead()(type);
}

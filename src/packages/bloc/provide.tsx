import { createContext, type ReactNode, useContext, useEffect, useState } from "react";

// biome-ignore lint/suspicious/noExplicitAny: any constructor will do, abstract ones included
export type TypeOf<T> = abstract new (...args: any[]) => T;

/** Reads a container that is provided earlier in the same list or further up the tree. */
export type Read = <T>(type: TypeOf<T>) => T;

export interface Provided {
  readonly type: TypeOf<unknown>;
  readonly create: (read: Read) => unknown;
  readonly atOnce: boolean;
  readonly owned: boolean;
}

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

class Scope {
  private readonly values = new Map<TypeOf<unknown>, unknown>();
  private users = 0;

  constructor(
    private readonly parent: Scope | undefined,
    private readonly list: readonly Provided[],
  ) {
    for (const each of list) if (each.atOnce) this.read(each.type);
  }

  readonly read: Read = <T,>(type: TypeOf<T>): T => {
    if (this.values.has(type)) return this.values.get(type) as T;
    const provided = this.list.find((each) => each.type === type);
    if (provided) {
      const value = provided.create(this.read);
      this.values.set(type, value);
      return value as T;
    }
    if (this.parent) return this.parent.read(type);
    throw new Error(`No ${type.name} is provided above this view`);
  };

  /** React may leave and enter a view again at once, so a scope closes only when it stays unused. */
  readonly use = () => {
    this.users++;
    return () => {
      this.users--;
      queueMicrotask(() => {
        if (this.users === 0) this.close();
      });
    };
  };

  private close(): void {
    for (const { type, owned } of [...this.list].reverse()) {
      if (owned) (this.values.get(type) as { close(): void } | undefined)?.close();
    }
  }
}

const ScopeContext = createContext(new Scope(undefined, []));

/**
 * Hands containers down the tree. The list is read once, when the view appears; give the view
 * another `key` to start anew.
 */
export function Provide({ all, children }: { all: readonly Provided[]; children: ReactNode }) {
  const parent = useContext(ScopeContext);
  const [scope] = useState(() => new Scope(parent, all));
  useEffect(() => scope.use(), [scope]);
  return <ScopeContext value={scope}>{children}</ScopeContext>;
}

export function useRead(): Read {
  return useContext(ScopeContext).read;
}

export function useBloc<T>(type: TypeOf<T>): T {
  return useRead()(type);
}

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

/** The containers that a view provides, and the way to those that it finds elsewhere. */
export class Scope {
  private readonly values = new Map<TypeOf<unknown>, unknown>();
  /** The scopes of the views inside, with the latest one last. */
  private readonly inner = new Set<Scope>();
  private users = 0;

  constructor(
    private readonly parent: Scope | undefined,
    private readonly list: readonly Provided[],
    /** The scopes of the pages and sheets below, with the nearest one first. */
    private readonly below: readonly Scope[],
  ) {
    for (const each of list) if (each.atOnce) this.read(each.type);
  }

  readonly read: Read = <T>(type: TypeOf<T>): T => {
    if (!this.values.has(type)) {
      const provided = this.list.find((each) => each.type === type);
      this.values.set(type, provided ? provided.create(this.read) : this.readOutside(type));
    }
    return this.values.get(type) as T;
  };

  private readOutside<T>(type: TypeOf<T>): T {
    for (const scope of this.below) {
      const owner = scope.ownerOf(type);
      if (owner) return owner.read(type);
    }
    if (this.parent) return this.parent.read(type);
    throw new Error(`No ${type.name} is provided for this view`);
  }

  private ownerOf(type: TypeOf<unknown>): Scope | undefined {
    if (this.list.some((each) => each.type === type)) return this;
    const owners = [...this.inner].flatMap((scope) => scope.ownerOf(type) ?? []);
    if (owners.length > 1) throw new Error(`Which ${type.name}? Hand the container over`);
    return owners[0];
  }

  get latestInside(): readonly Scope[] {
    return [...this.inner].reverse();
  }

  /** React may leave and enter a view again at once, so a scope closes only when it stays unused. */
  readonly use = () => {
    this.users++;
    this.parent?.inner.add(this);
    return () => {
      this.users--;
      if (this.users === 0) this.parent?.inner.delete(this);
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

import { createContext, runInContext } from "node:vm";

/** A thread is known by its global object. What it has made is foreign to another one. */
type Thread = Record<string, unknown>;
type Code = (...details: unknown[]) => unknown;
/** Gives a thread its own copy of a value. */
type Copy = (thread: Thread) => unknown;

/** The copies of values, by the objects that stand for them on their way from one thread to the other. */
const copies = new WeakMap<object, Copy>();

const run = (thread: Thread, code: string) => runInContext(code, thread) as Code;
const call = (thread: Thread, name: string, ...details: unknown[]) =>
  (thread[name] as Code)(...details);
const create = (thread: Thread, name: string, ...details: unknown[]) =>
  run(thread, `(...details) => new ${name}(...details)`)(...details) as object;

function copyOf(sent: unknown): Copy {
  const copy = sent === undefined ? () => undefined : copies.get(sent as object);
  if (!copy) throw new Error("This can't be sent to another thread.");
  return copy;
}

/** Whatever keeps a state is copied only once. */
function once(copy: Copy): Copy {
  const known = new Map<Thread, unknown>();
  return (thread) => {
    if (!known.has(thread)) known.set(thread, copy(thread));
    return known.get(thread);
  };
}

function copyAll(values: Iterable<unknown>): Copy {
  const all = Array.from(values, copyOf);
  return (thread) =>
    Object.assign(
      create(thread, "Array"),
      all.map((copy) => copy(thread)),
    );
}

function copyObject(object: object): Copy {
  const members = Object.entries(object).map(([name, value]) => [name, copyOf(value)] as const);
  return (thread) =>
    Object.assign(
      create(thread, "Object"),
      Object.fromEntries(members.map(([name, copy]) => [name, copy(thread)])),
    );
}

/** A worklet or something else that the library itself makes anew, of a text with code. */
const unpack = (packed: object) =>
  once((thread) => call(thread, "__valueUnpacker", copyObject(packed)(thread)));

/** With these a thread makes values ready to be sent. */
function sendersOf(home: Thread) {
  const send = (copy: Copy) => {
    const sent = Object.assign(create(home, "Object"), { __serializableRef: true });
    copies.set(sent, copy);
    return sent;
  };
  const sendAsItIs = (value: unknown) => send(() => value);
  return {
    createSerializableUndefined: () => sendAsItIs(undefined),
    createSerializableNull: () => sendAsItIs(null),
    createSerializableBoolean: sendAsItIs,
    createSerializableNumber: sendAsItIs,
    createSerializableString: sendAsItIs,
    createSerializableHostObject: sendAsItIs,
    createSerializableArray: (values: unknown[]) => send(copyAll(values)),
    createSerializableSet: (values: unknown[]) =>
      send((thread) => create(thread, "Set", copyAll(values)(thread))),
    createSerializableObject: (object: object) => send(copyObject(object)),
    createSerializableRegExp: (pattern: string, flags: string) =>
      send((thread) => create(thread, "RegExp", pattern, flags)),
    createSerializableWorklet: (worklet: object) => send(unpack(worklet)),
    createSerializableInitializer: (value: object) => send(unpack(value)),
    /** The other thread can't call it, only send it back. */
    createSerializableNonWorkletFunction: (code: Code, name?: string) => {
      const copy = once((thread) => {
        if (thread === home) return code;
        const stranger = call(thread, "__remoteFunctionUnpacker", name) as object;
        copies.set(stranger, copy);
        return stranger;
      });
      return send(copy);
    },
  };
}

interface Listeners {
  onError(message: string): void;
  /** The view gets other props. */
  onMove(view: object, props: object): void;
}

/**
 * Starts the thread that moves what is on the screen, and gives what react-native-worklets finds of it on a
 * phone. The thread runs "worklets", functions of the app that reach it as texts, with copies of what they use.
 */
export function startUiThread(app: Thread, { onError, onMove }: Listeners): object {
  const attempt = (act: () => void) => {
    try {
      act();
    } catch (error) {
      onError(`On the UI thread: ${error}`);
    }
  };
  const doNothing = () => {};
  const ui: Thread = {
    __RUNTIME_KIND: 2,
    __DEV__: false,
    performance: { now: () => performance.now() },
    __nativeRequestAnimationFrame: (draw: Code) =>
      setTimeout(() => attempt(() => draw(performance.now())), 16),
    _getAnimationTimestamp: () => performance.now(),
    _maybeFlushUIUpdatesQueue: doNothing,
    _updateProps: (moves: { shadowNodeWrapper: object; updates: object }[]) => {
      for (const { shadowNodeWrapper, updates } of moves) onMove(shadowNodeWrapper, updates);
    },
  };
  ui.global = ui;
  createContext(ui);
  for (const [name, send] of Object.entries(sendersOf(ui))) ui[`_${name}`] = send;
  ui.__workletsModuleProxy = {
    scheduleOnRN: (code: object, details: unknown) => {
      const act = copyOf(code)(app) as Code;
      const values = copyOf(details)(app) as unknown[] | undefined;
      setTimeout(() => act(...(values ?? [])));
    },
  };

  const runNow = (worklet: object) => copyOf((copyOf(worklet)(ui) as Code)())(app);
  return {
    ...sendersOf(app),
    /** Gets a name and a map of the source with each text. */
    loadUnpackers: (...texts: string[]) => {
      for (let place = 0; place < texts.length; place += 3) run(ui, `(${texts[place]})`)();
    },
    createShareable: (_: number, value: object, _now: boolean, atHome: object, abroad: object) => {
      const original = once(() =>
        call(ui, "__shareableHostUnpacker", copyOf(value)(ui), copyOf(atHome)(ui)),
      );
      const sent = create(app, "Object");
      copies.set(sent, (thread) =>
        thread === ui
          ? original(ui)
          : call(thread, "__shareableGuestUnpacker", 2, sent, copyOf(abroad)(thread)),
      );
      return sent;
    },
    runOnUISync: runNow,
    runOnRuntimeSyncWithId: (_: number, worklet: object) => runNow(worklet),
    scheduleOnUI: (worklets: object) =>
      void setTimeout(() => {
        for (const worklet of copyOf(worklets)(ui) as Code[]) attempt(worklet);
        attempt(() => call(ui, "__callMicrotasks"));
      }),
    registerCustomSerializable: doNothing,
    setDynamicFeatureFlag: doNothing,
  };
}

/** These texts stay on the phone, under the names that a browser keeps them by: "store/key". */
export type Memory = Map<string, string>;

/** One of the stores in which libraries keep texts. */
export const createStore = (memory: Memory, id: string) => ({
  getString: (key: string) => memory.get(`${id}/${key}`),
  set: (key: string, text: string) => void memory.set(`${id}/${key}`, text),
  remove: (key: string) => memory.delete(`${id}/${key}`),
  contains: (key: string) => memory.has(`${id}/${key}`),
  checkContentChanged() {},
  getAllKeys: () =>
    [...memory.keys()]
      .filter((name) => name.startsWith(`${id}/`))
      .map((name) => name.slice(id.length + 1)),
});

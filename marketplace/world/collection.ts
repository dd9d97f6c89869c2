/** Things of one kind by their ids, which are numbers that are given out in turn. */
export class Collection<Item extends { id: string }> extends Map<string, Item> {
  private nextId: number;

  constructor(private readonly firstId: number) {
    super();
    this.nextId = firstId;
  }

  add(item: Omit<Item, "id">): Item {
    const added = Object.assign(item, { id: String(this.nextId++) }) as Item;
    this.set(added.id, added);
    return added;
  }

  override clear() {
    super.clear();
    this.nextId = this.firstId;
  }
}

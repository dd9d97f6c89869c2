import { hostObject } from "../host_object.ts";

export type Props = Record<string, unknown>;

/** A native view as the app asked for it. Its handle stays the same while the app changes it. */
export interface View {
  tag?: number;
  name: string;
  handle: unknown;
  props: Props;
  children: View[];
  /** Set for the buttons of a web page, which the app knows nothing of. */
  press?: () => void;
}

export type Hear = (handle: unknown, event: string, details: object) => void;

/** With these React makes views. It never changes one that it has shown, but makes a new one. */
export const makers = {
  createNode: (tag: number, name: string, _: number, props: Props | null, handle: unknown) =>
    hostObject<View>({ tag, name, handle, props: props ?? {}, children: [] }),
  cloneNode: (view: View) => hostObject({ ...view, children: [...view.children] }),
  cloneNodeWithNewChildren: (view: View) => hostObject({ ...view, children: [] }),
  cloneNodeWithNewProps: (view: View, props: Props) =>
    hostObject({ ...view, props: { ...view.props, ...props } }),
  cloneNodeWithNewChildrenAndProps: (view: View, props: Props) =>
    hostObject({ ...view, props: { ...view.props, ...props }, children: [] }),
  appendChild: (parent: View, child: View) => parent.children.push(child),
  createChildSet: (): View[] => [],
  appendChildToSet: (views: View[], view: View) => views.push(view),
};

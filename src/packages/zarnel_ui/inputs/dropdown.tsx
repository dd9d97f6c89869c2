import { type ReactNode, useDeferredValue, useEffect, useRef, useState } from "react";
import {
  Keyboard,
  type LayoutChangeEvent,
  ScrollView,
  StyleSheet,
  TextInput,
  type TextStyle,
  View,
} from "react-native";
import { lookup } from "@/packages/localization/localization";
import { plain } from "@/packages/localization/plain";
import { icons } from "../icons";
import { useCloseOverlay } from "../overlays/close_overlay";
import { openOverlays } from "../overlays/open_overlays";
import { Tappable } from "../tappable";
import { grey, primary } from "../tokens/colors";
import { ZIcon } from "../z_icon";
import { FieldFrame, fieldTextStyle } from "./field_frame";
import { type FieldValidator, useFormField } from "./form";
import { useBlurAtEnd } from "./use_blur_at_end";
import { useTiedError } from "./use_tied_error";

export interface DropdownProps<Item> {
  /** The server's name for the field. */
  name?: string;
  caption?: string;
  /** Names the field for screen readers where there is no caption. */
  label?: string;
  errorText?: string;
  items: readonly Item[];
  selected: Item | undefined;
  onChanged: (item: Item) => void;
  /** Names an item for screen readers. */
  nameOf: (item: Item) => string;
  buildItem: (item: Item) => ReactNode;
  /** Set for a long menu: an item is found by these texts. */
  searchedBy?: (item: Item) => readonly string[];
  validator?: FieldValidator<Item | undefined>;
  /** Leaves out the outline and the room of a field, for a frame of its own. */
  isPlain?: boolean;
  /** The closed field shows this. */
  children: ReactNode;
}

export function Dropdown<Item>({
  name,
  caption,
  label = caption,
  errorText,
  items,
  selected,
  onChanged,
  nameOf,
  buildItem,
  searchedBy,
  validator,
  isPlain = false,
  children,
}: DropdownProps<Item>) {
  const view = useRef<View>(null);
  const [isOpen, setIsOpen] = useState(false);
  const field = useFormField({
    name,
    value: selected,
    validator,
    view: () => view.current,
  });

  const error = field.error ?? errorText;
  const tied = useTiedError(error);

  const open = async () => {
    if (isOpen) return;
    setIsOpen(true);
    await keyboardIsAway();
    view.current?.measureInWindow(async (x, y, width, height) => {
      const anchor = { x, y, width, height };
      const menu = openOverlays.open<Item>({ kind: "menu", anchor, isDismissible: true }, () => (
        <Menu
          label={label}
          items={items}
          selected={selected}
          nameOf={nameOf}
          buildItem={buildItem}
          searchedBy={searchedBy}
        />
      ));
      const chosen = await menu.result;
      setIsOpen(false);
      if (chosen === undefined) return;
      field.changed();
      onChanged(chosen);
    });
  };

  const choice = (
    <Tappable
      {...tied.field}
      ref={view}
      role="combobox"
      aria-expanded={isOpen}
      label={[label, selected === undefined ? lookup("select_option") : nameOf(selected)]
        .filter(Boolean)
        .join(": ")}
      onPress={open}
      hitSlop={6}
      style={styles.field}
    >
      <View style={[styles.content, !isPlain && styles.padded]}>{children}</View>
      <View style={styles.arrow}>
        <ZIcon
          icon={isOpen ? icons.dropdownOpen : icons.dropdownClosed}
          size={16}
          color={grey[800]}
        />
      </View>
    </Tappable>
  );
  if (isPlain) return choice;
  return (
    <FieldFrame caption={caption} errorText={error} errorProps={tied.text} isFocused={isOpen}>
      {choice}
    </FieldFrame>
  );
}

/** So long a page may take to fill the room that the keyboard leaves. */
const layoutMs = 100;

/** The screen is measured once the phone's keyboard has left it and the page stands still. */
function keyboardIsAway(): Promise<void> {
  if (!Keyboard.isVisible()) return Promise.resolve();
  return new Promise((resolve) => {
    const subscription = Keyboard.addListener("keyboardDidHide", () => {
      subscription.remove();
      setTimeout(resolve, layoutMs);
    });
    Keyboard.dismiss();
  });
}

type MenuProps<Item> = Pick<
  DropdownProps<Item>,
  "label" | "items" | "selected" | "nameOf" | "buildItem" | "searchedBy"
>;

function Menu<Item>({ searchedBy, ...menu }: MenuProps<Item>) {
  const [query, setQuery] = useState("");
  const search = useRef<TextInput>(null);
  useBlurAtEnd(search);
  if (!searchedBy) return <Items {...menu} />;
  const wanted = plain(query.trim());
  const isFound = (item: Item) => searchedBy(item).some((text) => plain(text).includes(wanted));
  return (
    <>
      <TextInput
        ref={search}
        value={query}
        onChangeText={setQuery}
        aria-label={lookup("search")}
        placeholder={lookup("search")}
        placeholderTextColor={grey[700]}
        autoCorrect={false}
        style={styles.search}
      />
      <Items key={wanted} {...menu} items={menu.items.filter(isFound)} isBeingSearched={!!wanted} />
    </>
  );
}

/** So many items are drawn at once, the others when those are seen. */
const firstItems = 20;

function Items<Item>({
  label,
  items,
  selected,
  nameOf,
  buildItem,
  isBeingSearched = false,
}: MenuProps<Item> & { isBeingSearched?: boolean }) {
  const close = useCloseOverlay();
  const view = useRef<ScrollView>(null);
  const rows = useRef<(View | null)[]>([]);
  const start = Math.max(0, selected === undefined ? 0 : items.indexOf(selected));
  const drawn = useDeferredValue(items, items.slice(0, start + firstItems));

  // biome-ignore lint/correctness/useExhaustiveDependencies: where the keyboard begins, once
  useEffect(() => {
    if (!isBeingSearched) rows.current[start]?.focus();
  }, []);

  const showStart = ({ nativeEvent }: LayoutChangeEvent) =>
    view.current?.scrollTo({ y: nativeEvent.layout.y, animated: false });

  /** Gives the next item that begins with this letter, and goes on from the top after the last. */
  const beginningWith = (letter: string, from: number): number => {
    const isMeant = (item: Item) => plain(nameOf(item)).startsWith(plain(letter));
    const next = items.findIndex((item, index) => index > from && isMeant(item));
    return next === -1 ? items.findIndex(isMeant) : next;
  };

  const moveWithKeys = (from: number): object => ({
    onKeyDown: (event: { key: string; preventDefault(): void }) => {
      const { key } = event;
      const to =
        { ArrowDown: from + 1, ArrowUp: from - 1, Home: 0, End: items.length - 1 }[key] ??
        (/^\S$/.test(key) ? beginningWith(key, from) : undefined);
      if (to === undefined) return;
      event.preventDefault();
      rows.current[to]?.focus();
    },
  });

  return (
    <ScrollView
      {...listbox}
      ref={view}
      accessibilityLabel={label} // On Android this view forgets `aria-label`.
      keyboardShouldPersistTaps="always"
    >
      {drawn.map((item, index) => (
        <View
          key={nameOf(item)}
          {...moveWithKeys(index)}
          onLayout={index === start ? showStart : undefined}
        >
          <Tappable
            ref={(row) => {
              rows.current[index] = row;
            }}
            role="option"
            aria-selected={item === selected}
            label={nameOf(item)}
            onPress={() => close(item)}
            style={[styles.item, item === selected && styles.selected]}
          >
            {buildItem(item)}
          </Tappable>
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  field: { flex: 1, flexDirection: "row", alignItems: "center", borderRadius: 4 },
  content: { flex: 1, paddingLeft: 10 },
  padded: { paddingVertical: 12 },
  arrow: { padding: 8 },
  search: {
    ...fieldTextStyle,
    padding: 14,
    borderBottomWidth: 1,
    borderBottomColor: grey[200],
    outlineStyle: "none",
  } as unknown as TextStyle,
  item: { padding: 14 },
  selected: { backgroundColor: primary[100] },
});

/** React Native 0.86 has no such role in its types. Try without the cast when it is updated. */
const listbox: object = { role: "listbox" };

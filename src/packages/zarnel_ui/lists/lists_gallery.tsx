import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { ZarnelOutlinedButton } from "../buttons/zarnel_outlined_button";
import { Divider } from "../divider";
import { Sample } from "../gallery/sample";
import { ScrollPage } from "../scrolling/scroll_page";
import { grey } from "../tokens/colors";
import { material } from "../tokens/material";
import { mainTheme } from "../tokens/theme";
import { ZText } from "../z_text";
import { List } from "./list";
import { PaginatedList } from "./paginated_list";
import { PaginatedListview } from "./paginated_listview";
import { PinnedSliverHeader } from "./pinned_sliver_header";
import { StaggeredGridView } from "./staggered_grid_view";

const pageSize = 8;

export function ListsGallery() {
  const [isReversed, setReversed] = useState(false);
  return (
    <>
      <Sample name="PaginatedListview">
        <ZarnelOutlinedButton
          isSmall
          label={isReversed ? "From the top" : "From the bottom"}
          onPress={() => setReversed(!isReversed)}
        />
        <Pages key={String(isReversed)} isReversed={isReversed} />
      </Sample>
      <Sample name="PaginatedList">
        <PagesWithinPage />
      </Sample>
      <Sample name="Two thousand rows">
        <LongList />
      </Sample>
      <Sample name="PinnedSliverHeader">
        <View style={styles.shortList}>
          <ScrollPage
            header={<ZText style={styles.row}>Scrolls away</ZText>}
            bar={
              <PinnedSliverHeader height={50}>
                <ZText style={styles.header}>Stays at the top</ZText>
              </PinnedSliverHeader>
            }
          >
            <List items={[...Array(pageSize).keys()]} keyOf={(entry) => entry} renderItem={Row} />
          </ScrollPage>
        </View>
      </Sample>
      <Sample name="StaggeredGridView">
        {[1, 2, 3, 7].map((count) => (
          <StaggeredGridView
            key={count}
            items={[...Array(count).keys()]}
            keyOf={(item) => item}
            renderItem={(item) => <ZText style={styles.tile}>{item}</ZText>}
          />
        ))}
      </Sample>
    </>
  );
}

const Row = (entry: number) => <ZText style={styles.row}>{`Row ${entry}`}</ZText>;

/** The rows have different heights, and come and go on both sides. */
function LongList() {
  const [isReversed, setReversed] = useState(false);
  const [[from, to], setRange] = useState([0, 2000]);
  const items = Array.from({ length: to - from }, (_, index) => from + index);
  if (isReversed) items.reverse();
  return (
    <>
      <View style={styles.buttons}>
        <ZarnelOutlinedButton
          isSmall
          label={isReversed ? "Begin at the top" : "Begin at the bottom"}
          onPress={() => setReversed(!isReversed)}
        />
        <ZarnelOutlinedButton isSmall label="Add above" onPress={() => setRange([from - 30, to])} />
        <ZarnelOutlinedButton isSmall label="Add below" onPress={() => setRange([from, to + 30])} />
      </View>
      <View style={styles.list}>
        <PaginatedListview
          key={String(isReversed)}
          items={items}
          keyOf={(entry) => entry}
          renderItem={Message}
          separator={<Divider />}
          isReversed={isReversed}
          hasReachedMax={false}
          onLoadMore={() => {}}
        />
      </View>
    </>
  );
}

const Message = (entry: number) => (
  <ZText
    style={styles.row}
  >{`Message ${entry} ${"and so on ".repeat((entry * entry) % 23)}`}</ZText>
);

/** There are forty entries, and the third page fails once. */
function usePages() {
  const [entries, setEntries] = useState(() => [...Array(pageSize).keys()]);
  const [requests, setRequests] = useState(0);
  const [state, setState] = useState<"ready" | "loading" | "failed" | "retrying">("ready");

  const onLoadMore = () => {
    if (state === "loading" || state === "retrying") return;
    const isRetry = state === "failed";
    setState(isRetry ? "retrying" : "loading");
    setRequests(requests + 1);
    setTimeout(() => {
      if (entries.length === 2 * pageSize && !isRetry) {
        setState("failed");
        return;
      }
      setEntries([...Array(entries.length + pageSize).keys()]);
      setState("ready");
    }, 300);
  };

  return {
    status: <ZText>{`Entries: ${entries.length}, requests: ${requests}`}</ZText>,
    list: {
      items: entries,
      keyOf: (entry: number) => entry,
      renderItem: Entry,
      separator: <Divider />,
      hasReachedMax: entries.length >= 5 * pageSize,
      hasError: state === "failed" || state === "retrying",
      isRetrying: state === "retrying",
      onLoadMore,
    },
    startOver: async () => {
      await new Promise((done) => setTimeout(done, 1000));
      setEntries([...Array(pageSize).keys()]);
    },
  };
}

const Entry = (entry: number) => <ZText style={styles.row}>{`Entry ${entry + 1}`}</ZText>;

function Pages({ isReversed }: { isReversed: boolean }) {
  const { status, list, startOver } = usePages();
  return (
    <>
      {status}
      <View style={styles.list}>
        <PaginatedListview {...list} isReversed={isReversed} onRefresh={startOver} />
      </View>
    </>
  );
}

function PagesWithinPage() {
  const { status, list } = usePages();
  return (
    <>
      {status}
      <View style={styles.list}>
        <ScrollPage>
          <ZText type="titleMedium" style={styles.heading}>
            What stands above scrolls along
          </ZText>
          <PaginatedList {...list} />
        </ScrollPage>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  list: { height: 420, backgroundColor: mainTheme.canvasColor },
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  heading: { padding: material.listTile.gap },
  shortList: { height: 200, backgroundColor: mainTheme.canvasColor },
  header: { flex: 1, padding: material.listTile.gap, backgroundColor: grey[100] },
  row: { padding: material.listTile.gap },
  tile: { padding: 12, textAlign: "center", backgroundColor: mainTheme.canvasColor },
});

import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { ZarnelOutlinedButton } from "../buttons/zarnel_outlined_button";
import { Divider } from "../divider";
import { Sample } from "../gallery/sample";
import { grey } from "../tokens/colors";
import { material } from "../tokens/material";
import { mainTheme } from "../tokens/theme";
import { ZText } from "../z_text";
import { List } from "./list";
import { PaginatedListview } from "./paginated_listview";
import { PinnedSliverHeader } from "./pinned_sliver_header";
import { StaggeredGridView } from "./staggered_grid_view";

const pageSize = 8;

/** Lists whose pages come from nowhere: forty entries, the third page fails once. */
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
      <Sample name="PinnedSliverHeader">
        <View style={styles.shortList}>
          <List
            items={[...Array(pageSize).keys()]}
            keyOf={(entry) => entry}
            stickyRows={[0]}
            renderItem={(entry) =>
              entry === 0 ? (
                <PinnedSliverHeader height={50}>
                  <ZText style={styles.header}>Stays at the top</ZText>
                </PinnedSliverHeader>
              ) : (
                <ZText style={styles.row}>{`Row ${entry}`}</ZText>
              )
            }
          />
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

function Pages({ isReversed }: { isReversed: boolean }) {
  const [entries, setEntries] = useState(() => [...Array(pageSize).keys()]);
  const [requests, setRequests] = useState(0);
  const [state, setState] = useState<"ready" | "loading" | "failed" | "retrying">("ready");

  const loadMore = () => {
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

  return (
    <>
      <ZText>{`Entries: ${entries.length}, requests: ${requests}`}</ZText>
      <View style={styles.list}>
        <PaginatedListview
          items={entries}
          keyOf={(entry) => entry}
          renderItem={(entry) => <ZText style={styles.row}>{`Entry ${entry + 1}`}</ZText>}
          separator={<Divider />}
          isReversed={isReversed}
          hasReachedMax={entries.length >= 5 * pageSize}
          hasError={state === "failed" || state === "retrying"}
          isRetrying={state === "retrying"}
          onLoadMore={loadMore}
          onRefresh={async () => {
            await new Promise((done) => setTimeout(done, 1000));
            setEntries([...Array(pageSize).keys()]);
          }}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  list: { height: 420, backgroundColor: mainTheme.canvasColor },
  shortList: { height: 200, backgroundColor: mainTheme.canvasColor },
  header: { flex: 1, padding: material.listTile.gap, backgroundColor: grey[100] },
  row: { padding: material.listTile.gap },
  tile: { padding: 12, textAlign: "center", backgroundColor: mainTheme.canvasColor },
});

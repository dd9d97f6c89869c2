import { type RouteProp, useIsFocused } from "@react-navigation/native";
import { type ReactNode, useCallback, useEffect, useRef, useState } from "react";
import { Pressable, StyleSheet, View } from "react-native";
import { SafeAreaInsetsContext, useSafeAreaInsets } from "react-native-safe-area-context";
import { FailedPage } from "@/app/common/failed_page";
import { PageBoundary } from "@/app/common/page_boundary";
import type { AddressValues } from "@/app/routing/address";
import {
  closePage,
  isReplaced,
  openAboveHome,
  type PageParams,
  replacePage,
} from "@/app/routing/app_router";
import type { PageRow } from "@/app/routing/page_row";
import type { RouteName } from "@/app/routing/route_arguments";
import { type UnnamedPage, unnamedPage } from "@/app/routing/unnamed_page";
import { useClosedByEscape, useClosePage } from "@/app/routing/use_page";
import { reportError } from "@/packages/bloc/observer";
import { Provide } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import {
  ForbiddenFailure,
  failureOf,
  ResourceNotFoundFailure,
} from "@/packages/zarnel_api/api_exception";
import type { ApiFailure } from "@/packages/zarnel_api/api_failure";
import { LoadingPage } from "@/packages/zarnel_ui/feedback/loading_page";
import { moveFocusInto } from "@/packages/zarnel_ui/overlays/focus";
import { isAnyInSight, openOverlays } from "@/packages/zarnel_ui/overlays/open_overlays";
import { useFocusKept } from "@/packages/zarnel_ui/overlays/use_focus_kept";
import { AuthenticationMiddleware } from "./authentication_middleware";
import { openable, routes } from "./routes";
import { useOwnTaps } from "./use_own_taps";

type Opened = RouteProp<Record<string, PageParams | undefined>>;

export function RoutePage({ route: { key, name, params } }: { route: Opened }) {
  const [opened] = useState(params ?? {});
  const { args, values, now } = opened;
  const row = rowOf(name, opened);
  const audience =
    typeof row.for === "function" ? row.for(now ?? (args as object) ?? values ?? {}) : row.for;
  const content = () =>
    values && !now ? (
      <PageAtAddress id={key} name={name} values={values} />
    ) : (
      <Page id={key} name={name} args={now ?? args} />
    );

  const page =
    audience === "signedIn" || audience === "confirmed" ? (
      <AuthenticationMiddleware
        loginPage={(goOn = () => openAboveHome(name, opened)) => (
          <Page id={key} name="/login" args={{ redirectRouteDelegate: goOn }} />
        )}
        enforceUserConfirmed={audience === "confirmed"}
      >
        {content}
      </AuthenticationMiddleware>
    ) : (
      content()
    );
  const clear = row.fillsScreen ? page : <AboveSystemBar>{page}</AboveSystemBar>;
  return (
    <PageBoundary>
      <Provide seesBelow={name === unnamedPage}>
        <WithFocusKept>
          {row.appears === "overThePageBelow" ? <WithBarrier>{clear}</WithBarrier> : clear}
        </WithFocusKept>
      </Provide>
    </PageBoundary>
  );
}

function rowOf(name: string, { args }: PageParams): PageRow<unknown> {
  if (name !== unnamedPage) return routes[name as RouteName] as PageRow<unknown>;
  const { build, ...options } = args as UnnamedPage;
  return { ...options, address: "", page: build };
}

interface PageProps {
  id: string;
  name: string;
  args: unknown;
}

function Page({ id, name, args }: PageProps) {
  if (isReplaced(id)) return <LoadingPage />;
  const { page: Content } = rowOf(name, { args });
  if (name !== unnamedPage && openable(name, args) !== name) {
    return <OtherPage id={id} name={openable(name, args)} args={args} />;
  }
  return <Content {...(args as object)} />;
}

/**
 * What isn't there counts as missing, and leads to the nearest page that does without. What fails to
 * load is offered again.
 */
function PageAtAddress({ id, name, values }: Omit<PageProps, "args"> & { values: AddressValues }) {
  const [opened, setOpened] = useState<{ args: unknown } | { failure: ApiFailure }>();
  const read = useCallback(async () => {
    setOpened(undefined);
    const { fromAddress = () => values } = routes[name as RouteName] as PageRow<unknown>;
    try {
      setOpened({ args: await fromAddress(values) });
    } catch (error) {
      reportError(error);
      const isGone = error instanceof ResourceNotFoundFailure || error instanceof ForbiddenFailure;
      setOpened(isGone ? { args: values } : { failure: failureOf(error) });
    }
  }, [name, values]);
  useEffect(() => void read(), [read]);

  if (!opened) return <LoadingPage />;
  if ("args" in opened) return <Page id={id} name={name} args={opened.args} />;
  return <FailedPage message={opened.failure.getError} onRetry={() => void read()} />;
}

/** Gives way to another page. Home lies below already. */
function OtherPage({ id, name, args }: PageProps & { name: RouteName }) {
  useEffect(() => {
    if (name === "/") closePage(id);
    else replacePage(id, name, args as never);
  }, [id, name, args]);
  return <LoadingPage />;
}

/**
 * Keyboard and screen reader go on in the page that comes in front: where they left it, and in a new one at its top.
 * Taps begin there anew.
 */
function WithFocusKept({ children }: { children: ReactNode }) {
  const page = useRef<View>(null);
  const top = useRef<View>(null);
  const isNew = useRef(true);
  const ownTaps = useOwnTaps(page);
  const isBelowOverlay = useBlocState(openOverlays, isAnyInSight);
  const isInFront = useIsFocused() && !isBelowOverlay;
  const focusKept = useFocusKept(!isInFront, () => moveFocusInto(page.current, top.current));
  useEffect(() => {
    if (!isInFront || !isNew.current) return;
    isNew.current = false;
    if (hasVisitBegun) moveFocusInto(page.current, top.current);
    hasVisitBegun = true;
  }, [isInFront]);
  return (
    <View
      ref={page}
      importantForAccessibility="yes"
      {...focusKept}
      {...ownTaps}
      style={styles.fill}
    >
      {/* If the page itself could take the focus, a click on its text would, and keys no longer scroll it. */}
      <View ref={top} tabIndex={-1} style={styles.top} />
      {children}
    </View>
  );
}

/** The first page begins where the browser or the phone does. */
let hasVisitBegun = false;

/** The phone's own buttons lie over the screen's lower edge, so most pages end where they begin. */
function AboveSystemBar({ children }: { children: ReactNode }) {
  const { bottom, ...insets } = useSafeAreaInsets();
  return (
    <View style={[styles.fill, styles.above, { paddingBottom: bottom }]}>
      <SafeAreaInsetsContext value={{ ...insets, bottom: 0 }}>{children}</SafeAreaInsetsContext>
    </View>
  );
}

/** The page below stays in sight; a tap on it closes the one above, and so does the escape key. */
function WithBarrier({ children }: { children: ReactNode }) {
  useClosedByEscape();
  const close = useClosePage();
  return (
    <View style={styles.fill}>
      <Pressable
        accessible={false}
        tabIndex={-1}
        style={[StyleSheet.absoluteFill, styles.barrier]}
        onPress={() => close()}
      />
      <View style={[styles.fill, styles.above]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  top: { position: "absolute" },
  barrier: { backgroundColor: "#000000B4" },
  above: { pointerEvents: "box-none" },
});

import { type ReactNode, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Place } from "@/core/data/models/place";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { RetryOnError } from "@/packages/zarnel_ui/feedback/retry_on_error";
import { RadioGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { RadioButton } from "@/packages/zarnel_ui/inputs/radio_button";
import { useNearEnd, useScroll } from "@/packages/zarnel_ui/scrolling/scroll";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette as colors, primary } from "@/packages/zarnel_ui/tokens/colors";
import { type PicturePath, ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";
import type { PickupPointsCubit } from "./pickup_points_cubit";
import { PlaceLocationPicker } from "./place_location_picker";

/** How the points of one courier are shown. */
export interface PickupPointLook<Point> {
  /** Names the list for screen readers. */
  readonly label: () => string;
  /** Shown until a place is known. */
  readonly placeholder: PicturePath;
  readonly placeholderOpacity?: number;
  readonly nothingNear: (place: Place) => string;
  readonly title: (point: Point) => string;
  readonly subtitle: (point: Point) => string;
  /** Shown once the point is chosen. */
  readonly details: (point: Point) => ReactNode;
}

interface Props<Point> {
  points: PickupPointsCubit<Point>;
  look: PickupPointLook<Point>;
  selected: Point | undefined;
  onSelected: (point: Point) => void;
}

/** The search begins where the person lives. */
export function PickupPointSearch<Point extends { readonly id: string }>(props: Props<Point>) {
  const home = useBlocState(AuthenticationBloc, ({ user }) => user?.place);
  return (
    <View style={styles.search}>
      <PlaceLocationPicker
        initialPlace={home}
        onChanged={(place) => void props.points.search(place)}
      />
      <Found {...props} />
    </View>
  );
}

function Found<Point extends { readonly id: string }>(props: Props<Point>) {
  const { points: cubit, look } = props;
  const { place, isLoading, points, error } = useBlocState(cubit);
  if (!place) {
    const style = [styles.placeholder, { opacity: look.placeholderOpacity }];
    return <ZPicture path={look.placeholder} width="40%" style={style} />;
  }
  if (isLoading) return <CentredSpinner />;
  if (error) {
    return <RetryOnError message={error.getError} onRetry={() => void cubit.search(place)} />;
  }
  if (points.length === 0) return <ZText style={styles.nothing}>{look.nothingNear(place)}</ZText>;
  return <Points {...props} found={points} />;
}

/** So many are drawn at once. A city has hundreds. */
const pointsAtOnce = 30;

function Points<Point extends { readonly id: string }>({
  found,
  look,
  selected,
  onSelected,
}: Omit<Props<Point>, "points"> & { found: readonly Point[] }) {
  const [count, setCount] = useState(pointsAtOnce);
  useNearEnd(count < found.length ? () => setCount(count + pointsAtOnce) : undefined);
  return (
    <RadioGroup label={look.label()} style={styles.points}>
      {found.slice(0, count).map((point) => (
        <PointTile
          key={point.id}
          point={point}
          look={look}
          isChosen={point.id === selected?.id}
          onSelected={onSelected}
        />
      ))}
    </RadioGroup>
  );
}

interface PointTileProps<Point> extends Pick<Props<Point>, "look" | "onSelected"> {
  point: Point;
  isChosen: boolean;
}

function PointTile<Point>({ point, look, isChosen, onSelected }: PointTileProps<Point>) {
  const view = useRef<View>(null);
  const scroll = useScroll();
  const choose = () => {
    onSelected(point);
    // The details of the point have to be there first.
    requestAnimationFrame(() => scroll.bringIntoView(view.current, "near"));
  };
  return (
    <View ref={view} collapsable={false} style={[styles.tile, isChosen && styles.chosen]}>
      <RadioButton
        value={true}
        groupValue={isChosen}
        onChanged={choose}
        isFullWidth
        label={
          <View>
            <ZText type="titleSmall">{look.title(point)}</ZText>
            <ZText type="bodySmall">{look.subtitle(point)}</ZText>
          </View>
        }
      />
      {isChosen && <View style={styles.details}>{look.details(point)}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  search: { gap: 16 },
  placeholder: { alignSelf: "center", marginTop: 32 },
  nothing: { textAlign: "center", marginVertical: 32 },
  points: { gap: 8 },
  tile: {
    gap: 8,
    padding: 8,
    borderWidth: 1,
    borderColor: colors.divider,
    borderRadius: 6,
  },
  chosen: { borderColor: primary.main },
  details: { paddingHorizontal: 8, paddingBottom: 8 },
});

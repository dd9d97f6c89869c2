import type { StyleProp, ViewStyle } from "react-native";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { icons } from "@/packages/zarnel_ui/icons";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { LocationBloc, LocationLoading } from "./location_bloc";
import { getLocationByGPS } from "./location_extraction";

interface MyPositionButtonProps {
  size: number;
  color: string;
  spinnerColor?: string;
  style?: StyleProp<ViewStyle>;
}

export function MyPositionButton({
  size,
  color,
  spinnerColor = color,
  style,
}: MyPositionButtonProps) {
  const bloc = useBloc(LocationBloc);
  const isLoading = useBlocState(LocationBloc, (state) => state instanceof LocationLoading);
  return (
    <Tappable
      label={t("use_my_location")}
      aria-busy={isLoading}
      onPress={() => !isLoading && void getLocationByGPS(bloc)}
      style={[{ alignItems: "center", justifyContent: "center" }, style]}
    >
      {isLoading ? (
        <Spinner size={size} color={spinnerColor} />
      ) : (
        <ZIcon icon={icons.myPosition} size={size} color={color} />
      )}
    </Tappable>
  );
}

import { Easing } from "react-native";
import { fullTurn } from "../motion/frames";
import { MovingView, moves } from "../motion/moving_view";
import { ZPicture } from "../z_picture";

const size = 66;

export function LoadingHourglass() {
  return (
    <MovingView motion={turningOver}>
      <ZPicture path="assets/images/hourglass.svg" width={size} height={size} />
    </MovingView>
  );
}

const turningOver = moves({ frames: fullTurn(Easing.inOut(Easing.elastic(1))), ms: 1500 });

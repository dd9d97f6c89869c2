import { useIsFocused } from "@react-navigation/native";
import { AppConfigurationBloc } from "@/app/configuration/app_configuration_bloc";
import { locate } from "@/core/locator";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { useScrolled } from "@/packages/zarnel_ui/scrolling/scroll";
import { Carousel } from "./carousel";
import { homeSlides } from "./home_slides";
import { SliderCard } from "./slider_card";

export function HomeCarousel() {
  const slides = homeSlides(useBlocState(AppConfigurationBloc), locate("environment"));
  const isScrolledAway = useScrolled(({ offset, header }) => offset >= header);
  const isSeen = useIsFocused() && !isScrolledAway;
  return (
    <Carousel key={slides.length} count={slides.length} isSeen={isSeen}>
      {(place, isRepeated) => {
        const slide = slides[place];
        return slide && <SliderCard slide={slide} isSeen={isSeen} isRepeated={isRepeated} />;
      }}
    </Carousel>
  );
}

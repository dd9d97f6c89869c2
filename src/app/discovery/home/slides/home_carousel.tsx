import { AppConfigurationBloc } from "@/app/common/app_configuration_bloc";
import { locate } from "@/core/locator";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { Carousel } from "./carousel";
import { homeSlides } from "./home_slides";
import { SliderCard } from "./slider_card";

export function HomeCarousel() {
  const slides = homeSlides(useBlocState(AppConfigurationBloc), locate("environment"));
  return (
    <Carousel key={slides.length} count={slides.length}>
      {(place) => {
        const slide = slides[place];
        return slide && <SliderCard slide={slide} />;
      }}
    </Carousel>
  );
}

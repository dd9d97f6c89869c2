import type { ReactNode } from "react";
import type { Country } from "@/core/data/models/country";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { CountriesCubit } from "./countries_cubit";

interface WithCountriesProps {
  children: (countries: readonly Country[]) => ReactNode;
}

/** A form in which countries are chosen appears once their names are there. */
export function WithCountries({ children }: WithCountriesProps) {
  return (
    <Provide all={[provide(CountriesCubit, () => new CountriesCubit())]}>
      <Loaded>{children}</Loaded>
    </Provide>
  );
}

function Loaded({ children }: WithCountriesProps) {
  const cubit = useBloc(CountriesCubit);
  const countries = useBlocState(cubit);
  if (countries === undefined) return <CentredSpinner />;
  if (countries !== "failed") return children(countries);
  return <RetryBlock message="something_went_wrong" onRetry={() => void cubit.load()} />;
}

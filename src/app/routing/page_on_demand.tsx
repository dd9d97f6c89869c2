import type { ComponentType } from "react";
import { viewOnDemand } from "@/packages/on_demand/view_on_demand";
import { LoadingPage } from "@/packages/zarnel_ui/feedback/loading_page";

export const pageOnDemand = <Name extends string, Props extends object>(
  load: () => Promise<Record<Name, ComponentType<Props>>>,
  name: Name,
) => viewOnDemand(load, name, LoadingPage);

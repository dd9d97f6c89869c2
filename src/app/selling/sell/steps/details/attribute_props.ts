import type { DynamicAttribute } from "@/core/data/models/dynamic_attribute";

export interface AttributeProps {
  attribute: DynamicAttribute;
  /** What the server says about the answer. */
  refusal: string | undefined;
}

import { oneOf } from "@/packages/record/kinds";

export const Charities = { dogsVoice: "dogs-voice" } as const;
export type Charities = (typeof Charities)[keyof typeof Charities];

export const charity = () => oneOf(Object.values(Charities));

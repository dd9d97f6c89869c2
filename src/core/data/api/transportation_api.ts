import { path } from "@/packages/zarnel_api/path";
import {
  TransportationRequestCreateFormDTO,
  TransportationRequestDTO,
  type TransportationRequestForm,
} from "../models/transportation_request";
import type { ApiParts } from "./api_parts";
import { recordAt, whole } from "./read";

export const transportationApi = ({ client }: ApiParts) => ({
  createTransportationRequest: (conversationId: string) =>
    client
      .get(path`/user/conversation/${conversationId}/transportation-requests/create`)
      .then(whole(TransportationRequestCreateFormDTO)),

  storeTransportationRequest: (conversationId: string, form: TransportationRequestForm) =>
    client
      .post(path`/user/conversation/${conversationId}/transportation-requests`, { body: form })
      .then(recordAt("transportation_request", TransportationRequestDTO)),
});

import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";
import type { Conversation } from "@/core/data/models/conversation";
import { locate } from "@/core/locator";
import type { TransportationRequestArguments } from "./transport/transportation_request_page";

export interface ChatPages {
  "/conversation": { conversation: Conversation };
  "/conversation_record_video": { hasAudioPermissions: boolean };
  "/conversations": undefined;
  "/report_conversation": { conversationId?: string };
  "/transportation_request_creation": TransportationRequestArguments;
}

export const chatPages: PagesOf<ChatPages> = {
  "/conversation": {
    address: "/conversation/:conversationId",
    for: "confirmed",
    needs: ["conversation"],
    instead: "/conversations",
    page: pageOnDemand(() => import("./conversation/conversation_page"), "ConversationPage"),
    toAddress: ({ conversation }) => ({ conversationId: conversation.id }),
    fromAddress: async ({ conversationId = "" }) => ({
      conversation: await locate("repository").getConversation(conversationId),
    }),
  },
  "/conversation_record_video": {
    address: "/conversation_record_video",
    for: "confirmed",
    fillsScreen: true,
    page: pageOnDemand(
      () => import("./video/video_recording_camera_page"),
      "VideoRecordingCameraPage",
    ),
    needs: ["hasAudioPermissions"],
    instead: "/conversations",
  },
  "/conversations": {
    address: "/conversations",
    for: "confirmed",
    page: pageOnDemand(() => import("./inbox/conversations_page"), "ConversationsPage"),
  },
  "/report_conversation": {
    address: "/report_conversation?conversationId",
    page: pageOnDemand(() => import("./report/report_conversation_page"), "ReportConversationPage"),
  },
  "/transportation_request_creation": {
    address: "/transportation_request_creation/:conversationId",
    for: "confirmed",
    needs: ["product"],
    instead: "/conversations",
    page: pageOnDemand(
      () => import("./transport/transportation_request_page"),
      "TransportationRequestPage",
    ),
    fromAddress: async ({ conversationId = "" }) => {
      const { readArguments } = await import("./transport/read_arguments");
      return readArguments(conversationId);
    },
  },
};

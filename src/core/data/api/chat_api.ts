import { path } from "@/packages/zarnel_api/path";
import { appendFile } from "@/platform/http";
import type { Asset } from "../media/asset";
import {
  ContactSellerResult,
  ConversationDetails,
  ConversationMessages,
  Conversations,
} from "../models/conversation";
import { Message } from "../models/message";
import { VideoCreateResult } from "../models/video_create_result";
import type { ApiParts } from "./api_parts";
import { confirmed, done, gone, nothing, recordAt, whole } from "./read";

/** Older messages than `minId`, newer ones than `maxTimestamp`, or the newest. */
interface MessageRange {
  readonly minId?: string;
  readonly maxTimestamp?: number;
}

export const chatApi = ({ client, fileClient, mediaUploadClient }: ApiParts) => ({
  getConversations: ({ page = 1 } = {}) =>
    client.get("/chat", { query: { page, limit: 50 } }).then(whole(Conversations)),

  getConversation: (conversationId: string) =>
    client.get(path`/chat/${conversationId}`).then(recordAt("conversation", ConversationDetails)),

  getConversationMessages: (conversationId: string, { minId, maxTimestamp }: MessageRange = {}) =>
    client
      .get(path`/chat/${conversationId}/messages`, {
        query: { limit: 20, min_id: minId, max_timestamp: maxTimestamp },
      })
      .then(whole(ConversationMessages)),

  postMessageToConversation: (conversationId: string, message: string) =>
    client.post(path`/chat/${conversationId}/messages`, { body: { message } }).then(done),

  postImageToConversation: async (conversationId: string, picture: Asset, fileName: string) => {
    const form = new FormData();
    await appendFile(form, "file", await picture.compressedPath(), fileName);
    return fileClient
      .post(path`/chat/${conversationId}/messages/upload`, { body: form })
      .then(done);
  },

  /** Gives the message again, with its translation. */
  getMessageTranslation: (conversationId: string, messageId: string) =>
    client
      .get(path`/chat/${conversationId}/messages/${messageId}/translate`)
      .then(recordAt("message", Message)),

  unreadConversation: (conversationId: string) =>
    client.post(path`/chat/${conversationId}/unread`).then(done),

  leaveConversation: (conversationId: string) =>
    client.delete(path`/chat/${conversationId}`).then(done, gone),

  submitConversationReport: (conversationId: string, message?: string) =>
    client.post(path`/chat/${conversationId}/report`, { body: { message } }).then(nothing),

  submitMessage: (itemId: string, message: string) =>
    client
      .post(path`/items/${itemId}/messages`, { body: { message } })
      .then(whole(ContactSellerResult)),

  createVideoUpload: (conversationId: string) =>
    client.get(path`/chat/${conversationId}/messages/video/create`).then(whole(VideoCreateResult)),

  /** Whether the whole video was sent; false when the upload was paused. */
  uploadVideo: (
    { uploadUrl: url, headers }: VideoCreateResult,
    path: string,
    onProgress?: (percentage: number, secondsLeft: number) => void,
  ) => mediaUploadClient.uploadVideo({ path, url, headers, onProgress }),

  pauseVideo: () => mediaUploadClient.pauseVideo(),

  /** Puts an uploaded video into the conversation. */
  submitVideo: (conversationId: string, videoId: string) =>
    client
      .post(path`/chat/${conversationId}/messages/video/store`, { body: { video_id: videoId } })
      .then(confirmed),
});

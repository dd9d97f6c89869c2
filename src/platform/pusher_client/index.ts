export { default as PusherClient } from "pusher-js";

/** A realtime channel, which clients join as type, "-" and name. */
export function showChannel(channel: string) {
  const end = channel.lastIndexOf("-");
  return { type: channel.slice(0, end), name: channel.slice(end + 1) };
}

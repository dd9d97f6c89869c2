/** How many milliseconds the processor works on it. The clock also counts what a busy machine does meanwhile. */
export function processorTime(act: () => void): number {
  const start = process.cpuUsage();
  act();
  const { user, system } = process.cpuUsage(start);
  return (user + system) / 1000;
}

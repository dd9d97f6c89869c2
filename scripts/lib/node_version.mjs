// Import this first: it runs before anything that an older Node lacks.
const [major, minor] = process.versions.node.split(".").map(Number);
const isSupported = major >= 24 || (major === 22 && minor >= 12) || (major === 20 && minor >= 19);
if (!isSupported) {
  console.error(
    `Zarnel needs Node 20.19, 22.12, 24 or later and this is ${process.versions.node}: install a newer one from nodejs.org.`,
  );
  process.exit(1);
}

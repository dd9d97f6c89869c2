/*
 * Starts the marketplace where the environment says, or on port 8080 of this machine, and prints
 * the addresses, accounts and cards to try it with.
 */
import { startMarketplace } from "./server.ts";
import { demoAccounts, password } from "./world/beginning/people.ts";
import { testCards } from "./world/cards.ts";

const port = Number(process.env.PORT ?? 8080);
const marketplace = await startMarketplace({
  port,
  bankPort: port + 10,
  host: process.env.HOST ?? "127.0.0.1",
  hasCompany: true,
});

// With hot reload the app has an address of its own.
console.log(`The app: ${process.env.APP_ADDRESS ?? marketplace.url}\n`);
console.log(`Emails and SMS that people get: ${marketplace.url}/mailbox\n`);
console.log(`Accounts (password ${password}, codes 123456):`);
for (const { email, note } of demoAccounts) {
  console.log(`  ${(email ?? "").padEnd(26)}${note}`);
}
console.log("\nCards (valid until any month to come, with any code):");
for (const { number, note } of testCards) {
  // A space follows four digits only if another digit comes: 1234567812345678 becomes 1234 5678
  // 1234 5678.
  console.log(`  ${number.replace(/\d{4}(?=\d)/g, "$& ").padEnd(26)}${note}`);
}

// Closing comes before the exit; "once" lets a second signal of the kind end a process that hangs.
for (const signal of ["SIGINT", "SIGTERM"] as const) {
  process.once(signal, () => void marketplace.close().then(() => process.exit(0)));
}

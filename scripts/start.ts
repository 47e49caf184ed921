/*
 * Starts the app with its sandbox and prints where to open it and how to log in. `PORT` sets the
 * port, `--sources` serves the sources instead of a new build, and `--lan` makes it reachable by
 * the network's address. Both helpers at the end return `never`, so the lines after them can count
 * on a host and an address.
 */
import { renderANSI } from 'uqr'
import { cancelledPhone, demoAccounts, fixedCodes } from '../sandbox/people/accounts'
import { isPortTaken } from '../sandbox/server/listen'
import { networkAddress } from './network-address'
import { serveApp } from './serve'

const PORT = Number(process.env.PORT ?? 5173)
const isDev = process.argv.includes('--sources')

const host = process.argv.includes('--lan') ? (networkAddress() ?? missNetwork()) : undefined

const { url } = await serveApp({
  port: PORT,
  host,
  from: isDev ? 'sources' : 'new build',
  quiet: false,
  isLively: true,
}).catch(explain)

console.log(`\n  ${url}\n`)
if (host) console.log(`${renderANSI(url)}\n  On this computer: http://localhost:${PORT}\n`)
console.log('  Accounts of the sandbox:')
for (const { account, password, goodFor } of demoAccounts)
  console.log(`  ${account.padEnd(13)}${password.padEnd(11)}${goodFor}`)
console.log(`  ${cancelledPhone.padEnd(13)}${''.padEnd(11)}phone number of a deleted account`)
console.log(`\n  SMS code ${fixedCodes.sms}, picture code ${fixedCodes.picture}\n`)

function missNetwork(): never {
  console.error('\n  This computer is in no network. Join one, or start without --lan.\n')
  process.exit(1)
}

function explain(error: unknown): never {
  // Only a taken port gets advice; other errors are thrown on.
  if (!isPortTaken(error)) throw error
  // Suggests a port ten higher, so 5173 becomes 5183, and keeps the mode and `--lan`.
  const command = `PORT=${PORT + 10} ${isDev ? 'npm run dev' : 'npm start'}${host ? ' -- --lan' : ''}`
  console.error(`\n  Port ${error.port} is taken. Stop what runs there, or take another: ${command}\n`)
  process.exit(1)
}

import { cancelledPhone, demoAccounts, fixedCodes } from '../sandbox/accounts'
import { isPortTaken } from '../sandbox/listen'
import { serveApp } from './serve'

const PORT = Number(process.env.PORT ?? 5173)
const isDev = process.argv.includes('--sources')

const { url } = await serveApp({
  port: PORT,
  from: isDev ? 'sources' : 'new build',
  quiet: false,
  isLively: true,
}).catch(explain)

console.log(`\n  ${url}\n`)
console.log('  Accounts of the sandbox:')
for (const { account, password, goodFor } of demoAccounts)
  console.log(`  ${account.padEnd(13)}${password.padEnd(11)}${goodFor}`)
console.log(`  ${cancelledPhone.padEnd(13)}${''.padEnd(11)}phone number of a deleted account`)
console.log(`\n  SMS code ${fixedCodes.sms}, picture code ${fixedCodes.picture}\n`)

function explain(error: unknown): never {
  if (!isPortTaken(error)) throw error
  const command = `PORT=${PORT + 1} ${isDev ? 'npm run dev' : 'npm start'}`
  console.error(`\n  Port ${PORT} is taken. Stop what runs there, or take another: ${command}\n`)
  process.exit(1)
}

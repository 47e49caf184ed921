import { cancelledPhone, demoAccounts, fixedCodes } from '../sandbox/accounts'
import { serveApp } from './serve'

const PORT = Number(process.env.PORT ?? 5173)

const { url } = await serveApp({ port: PORT, from: 'sources' })

console.log(`\n  ${url}\n`)
console.log('  Accounts of the sandbox:')
for (const { account, password, goodFor } of demoAccounts)
  console.log(`  ${account.padEnd(13)}${password.padEnd(11)}${goodFor}`)
console.log(`  ${cancelledPhone.padEnd(13)}${''.padEnd(11)}phone number of a deleted account`)
console.log(`\n  SMS code ${fixedCodes.sms}, picture code ${fixedCodes.picture}\n`)

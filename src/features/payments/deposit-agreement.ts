import { companyRecord } from '@/store/account-record'

/** Set until the user accepts the rules, which the platform counts as shown once asked about them. */
const isUnaccepted = companyRecord<true>('deposit-agreement-unaccepted-')

/** Stands before the first payment: who has turned the rules down is asked again. */
export async function hasAcceptedDeposit(wasShown: boolean, ask: () => Promise<true | undefined>) {
  if (wasShown && !isUnaccepted.read()) return true
  isUnaccepted.write(true)
  if (!(await ask())) return false
  isUnaccepted.clear()
  return true
}

import { storage } from '@/kit/storage'

const today = () => new Date().toDateString()

/** Bills that the phone remembers until the day ends. One record holds them all, so that none piles up. */
export function todaysBills(key: string) {
  function read() {
    const kept = storage.get<{ day: string; bills: string[] }>(key)
    return kept?.day === today() ? kept.bills : []
  }
  const write = (bills: string[]) => storage.set(key, { day: today(), bills })

  return {
    has: (bill: string) => read().includes(bill),
    add: (bill: string) => write([...read(), bill]),
    remove: (bill: string) => write(read().filter(one => one !== bill)),
  }
}

import { decodeOnce } from './decoding'

const MOST_DECODINGS = 6

/**
 * An address may arrive percent-encoded, even more than once. Decoding stops as soon as it reads as an address, so
 * that the address's own encoded parts stay whole.
 */
export function decodeAddress(text = '') {
  let address = text.trim()
  for (let turn = 0; turn < MOST_DECODINGS && !/^(https?:\/\/|\/)/i.test(address); turn++) {
    const decoded = decodeOnce(address)
    if (decoded === address) break
    address = decoded
  }
  return address
}

export const isWebAddress = (address: string) => /^https?:\/\//i.test(address)

/** An H5 page's address, without who was logged in then. */
export const withoutLogin = (address: string) =>
  address.replace(/([?&])((token|aid)=[^&#]*&?)+/g, '$1').replace(/[?&]$/, '')

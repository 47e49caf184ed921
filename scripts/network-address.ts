import { networkInterfaces } from 'node:os'

/** Networks that exist within this machine only, or lead far away. */
const ELSEWHERE = /^(docker|br-|veth|virbr|vmnet|vEthernet|VirtualBox|utun|tun|tap|wg|tailscale|zt)/i

/** The address of this machine for others on its network. */
export function networkAddress(): string | undefined {
  const found = Object.entries(networkInterfaces()).flatMap(([name, addresses = []]) =>
    addresses
      .filter(
        ({ family, internal, address }) => family === 'IPv4' && !internal && !address.startsWith('169.254.'),
      )
      .map(({ address }) => ({ name, address })),
  )
  return (found.find(({ name }) => !ELSEWHERE.test(name)) ?? found[0])?.address
}

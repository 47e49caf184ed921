import { joined } from '@/utils/text'

interface Cargo {
  name?: string
  temperature?: string
  tonnes?: number | string
  volume?: number | string
  /** The pack's name. */
  pack?: string
  /** With its unit. */
  quantity?: string
}

/** Such as "冻虾/冷冻/30吨/40方/箱装/2车", without what isn't known. */
export const cargoText = ({ name, temperature, tonnes, volume, pack, quantity }: Cargo) =>
  joined('/', name, temperature, tonnes && `${tonnes}吨`, volume && `${volume}方`, pack, quantity)

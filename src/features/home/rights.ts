import { right } from '@/store/rights'

export const HomeRights = {
  assistant: right('710076708068799', 'funcId'),
  /** A small enterprise becomes a professional one with a tap. */
  upgrade: right('780003040549948', 'either'),
}

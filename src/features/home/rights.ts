import { right } from '@/store/rights'

export const HomeRights = { assistant: right('710076708068799', 'funcId') }

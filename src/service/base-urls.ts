/*
 * Gives the service addresses for the environment that the client host names, by wrapping each
 * lookup of the environments config in a getter without arguments.
 */
import {
  getEnvBaseUrl,
  getEnvFourPlBaseUrl,
  getEnvLogisticsBaseUrl,
  getEnvPayMpUrl,
  getEnvPlatformBaseUrl,
  getEnvRiskImageVerifyBaseUrl,
  getEnvWatermarkPlatformBaseUrl,
} from '@/configs/environments'
import { clientHost } from './host'

/**
 * The host is asked inside the returned function, not on import, so a changed environment counts
 * from the next call on.
 */
const current = (find: (environment: string) => string) => () => find(clientHost().environment())

/** The addresses of the environment that the app runs in at the moment of the call. */
export const getDynamicBaseUrl = current(getEnvBaseUrl)
export const getDynamicLogisticsBaseUrl = current(getEnvLogisticsBaseUrl)
export const getDynamicPayMpUrl = current(getEnvPayMpUrl)
export const getDynamicPlatformBaseUrl = current(getEnvPlatformBaseUrl)
export const getDynamicFourPlBaseUrl = current(getEnvFourPlBaseUrl)
export const getDynamicRiskImageVerifyBaseUrl = current(getEnvRiskImageVerifyBaseUrl)
export const getDynamicWatermarkPlatformBaseUrl = current(getEnvWatermarkPlatformBaseUrl)

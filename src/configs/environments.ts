/*
 * Turns the build's settings into a set of base addresses for each environment. The getters look
 * an address up by the environment's name at each call, and fall back to another environment where
 * it is empty. The origins of all these addresses and of the assistant's gateway are gathered
 * once, as the module loads, to tell the platform's addresses from others.
 */
import { aiGatewayBase } from './ai-gateway'
import { settings } from './settings'

export const EnvType = { DEV: 'dev', UAT: 'uat', TEST: 'test', PROD: 'prod' } as const
export type EnvType = (typeof EnvType)[keyof typeof EnvType]

export interface EnvConfig {
  /** The trade gateway. */
  baseUrl: string
  logisticsBaseUrl: string
  /** Cashier payments and mini-program codes. */
  payMpUrl: string
  /** Orchestration platform and single sign-on. */
  platformBaseUrl: string
  crmGatewayBaseUrl: string
  fourPlBaseUrl: string
  shipperAdActivationBaseUrl: string
  riskImageVerifyBaseUrl: string
  watermarkPlatformBaseUrl: string
}

/**
 * A variable that isn't set gives the sandbox's address with the path named here. One that is set
 * to an empty text stays empty, and the getters below pass over it.
 */
const configOf = (environment: EnvType): EnvConfig => ({
  baseUrl: settings.address(environment, 'BASE_URL'),
  logisticsBaseUrl: settings.address(environment, 'LOGISTICS_BASE_URL'),
  payMpUrl: settings.address(environment, 'PAY_MP_URL'),
  platformBaseUrl: settings.address(environment, 'PLATFORM_BASE_URL'),
  crmGatewayBaseUrl: settings.address(environment, 'CRM_GATEWAY_BASE_URL', '/hqzn-common-crm'),
  fourPlBaseUrl: settings.address(environment, 'FOUR_PL_BASE_URL'),
  shipperAdActivationBaseUrl: settings.address(environment, 'AD_ACTIVATION_BASE_URL', '/rdk-base-promotion'),
  riskImageVerifyBaseUrl: settings.address(environment, 'RISK_IMAGE_BASE_URL'),
  watermarkPlatformBaseUrl: settings.address(environment, 'WATERMARK_BASE_URL'),
})

export const ENV_CONFIGS: Record<EnvType, EnvConfig> = {
  dev: configOf('dev'),
  uat: configOf('uat'),
  test: configOf('test'),
  prod: configOf('prod'),
}

export const isEnvType = (name: unknown): name is EnvType => typeof name === 'string' && name in ENV_CONFIGS

/** What an environment lacks, or an unknown one, has the address of "dev", else that of "prod". */
const address = (field: keyof EnvConfig) => (environment: string) =>
  (isEnvType(environment) && ENV_CONFIGS[environment][field]) ||
  ENV_CONFIGS.dev[field] ||
  ENV_CONFIGS.prod[field]

/**
 * Wraps the lookup, not its result, so the environment is still chosen at each call. One slash
 * goes: "/a/" becomes "/a".
 */
const withoutEndSlash = (find: (environment: string) => string) => (environment: string) =>
  find(environment).replace(/\/$/, '')

export const getEnvBaseUrl = address('baseUrl')
export const getEnvLogisticsBaseUrl = address('logisticsBaseUrl')
export const getEnvPayMpUrl = address('payMpUrl')
export const getEnvPlatformBaseUrl = address('platformBaseUrl')
export const getEnvFourPlBaseUrl = address('fourPlBaseUrl')
export const getEnvCrmGatewayBaseUrl = withoutEndSlash(address('crmGatewayBaseUrl'))
export const getEnvAdActivationBaseUrl = withoutEndSlash(address('shipperAdActivationBaseUrl'))
export const getEnvRiskImageVerifyBaseUrl = withoutEndSlash(address('riskImageVerifyBaseUrl'))
export const getEnvWatermarkPlatformBaseUrl = withoutEndSlash(address('watermarkPlatformBaseUrl'))

export function originOf(url: string) {
  try {
    return new URL(url).origin
  } catch {
    // The constructor throws on a relative path or an empty text.
    return undefined
  }
}

const platformOrigins = new Set(
  [...Object.values(ENV_CONFIGS).flatMap(config => Object.values({ ...config })), aiGatewayBase].map(
    originOf,
  ),
)

/** Only these hosts get the login token and the device's identifiers. */
export function isPlatformAddress(url: string) {
  const origin = originOf(url)
  // The set itself holds undefined if one of the addresses couldn't be parsed. Without the first
  // test, any unreadable url would then count as the platform's.
  return origin !== undefined && platformOrigins.has(origin)
}

import { pageOrigin } from '@/kit/system'

const given = import.meta.env as Record<string, string | undefined>
const setting = (name: string, fallback: string) => given[`VITE_${name}`] ?? fallback

/**
 * Where the sandbox answers: the platform on the app's own address, the outside world beside it under the
 * loopback address, so that the two have different hosts.
 */
const platform = setting('SANDBOX_URL', pageOrigin())
const outside = setting('OUTSIDE_URL', platform.replace('//localhost', '//127.0.0.1'))

/**
 * What a build can set, each by an environment variable with the prefix VITE_, which .env.example names. Without one
 * the app talks to the sandbox.
 */
export const settings = {
  platform,
  outside,
  /** Base addresses of one environment: VITE_UAT_BASE_URL, VITE_PROD_PLATFORM_BASE_URL, … */
  address: (environment: string, name: string, path = '') =>
    setting(`${environment.toUpperCase()}_${name}`, platform + path),
  environment: setting('ENVIRONMENT', 'prod'),

  appId: setting('APP_ID', 'cargo-owner'),
  miniProgramId: setting('MINI_PROGRAM_ID', 'sandbox-shipper'),
  driverMiniProgramId: setting('DRIVER_MINI_PROGRAM_ID', 'sandbox-driver'),
  channel: setting('CHANNEL', 'oppo'),
  /** The installed app's name among Android's, and its page in the App Store. */
  androidPackage: setting('ANDROID_PACKAGE', 'com.zhouheng.owner'),
  appStoreId: setting('APP_STORE_ID', '0000000000'),
  appStoreHost: setting('APP_STORE_HOST', 'apps.apple.com'),
  customerServicePhone: setting('CUSTOMER_SERVICE_PHONE', '400-000-0000'),
  siteRegistration: setting('SITE_REGISTRATION', '苏ICP备00000000号'),

  assetHost: setting('ASSET_HOST', `${outside}/assets`),
  staticAssetHost: setting('STATIC_ASSET_HOST', `${outside}/static-assets`),
  assetFolders: {
    shipper: setting('ASSET_FOLDER_SHIPPER', '/shipper'),
    driver: setting('ASSET_FOLDER_DRIVER', '/driver'),
    broker: setting('ASSET_FOLDER_BROKER', '/broker'),
  },
  /** The platform's H5 sites in one environment: VITE_UAT_H5_TRADE, … */
  h5Address: (environment: string, name: string, path: string) =>
    setting(`${environment.toUpperCase()}_H5_${name}`, `${outside}/h5${path}`),
  /** Where the assistant drafts orders; '' for a build without it. */
  aiDeliveryPage: setting(
    'AI_DELIVERY_PAGE',
    `${outside}/h5/campaign/app/index.html#/pages/ai-delivery/index`,
  ),
  /** The outside service that checks faces. */
  faceCheckService: setting('FACE_CHECK_SERVICE', `${outside}/h5/face-check`),
  agreements: setting('AGREEMENTS', `${outside}/h5/agreements`),

  /** Show Word files in a browser. */
  documentViewers: {
    microsoft: setting('DOCUMENT_VIEWER_MICROSOFT', `${outside}/h5/office`),
    google: setting('DOCUMENT_VIEWER_GOOGLE', `${outside}/h5/docs`),
  },
  sampleDocuments: setting('SAMPLE_DOCUMENTS', `${outside}/h5/samples`),
  onlinePayTemplate: setting('ONLINE_PAY_TEMPLATE', `${outside}/h5/samples/online-payment-template.pdf`),
  esealLetterTemplate: setting('E_SEAL_LETTER_TEMPLATE', `${outside}/h5/samples/e-seal-letter-template.pdf`),

  /** The numbers that the platform has given to two functions of the profile. */
  enterpriseInfoFuncId: setting('ENTERPRISE_INFO_FUNC_ID', '165659046714701'),
  businessScopeFuncId: setting('BUSINESS_SCOPE_FUNC_ID', '165659046714743'),

  mapService: setting('MAP_SERVICE', `${outside}/map`),
  /** The map service's key in one environment: VITE_UAT_MAP_KEY, … */
  mapKey: (environment: string) => setting(`${environment.toUpperCase()}_MAP_KEY`, 'sandbox'),
  /** The pictures that a map is made of, in the map service's system of coordinates. */
  mapTiles: setting('MAP_TILES', `${outside}/map-tiles/{z}/{x}/{y}`),
  /** Opens the map app of an iPhone. */
  appleMapLinks: setting('APPLE_MAP_LINKS', 'https://maps.apple.com/'),
  /** Sends push messages, as server-sent events; '' for a build without them. */
  pushService: setting('PUSH_SERVICE', `${outside}/push`),
  publicIpService: setting('PUBLIC_IP_SERVICE', `${outside}/ip`),
  /** The function that tells the platform a phone's own number. */
  oneClickPhoneUrl: setting('ONE_CLICK_PHONE_URL', ''),
  /** The build's mode, which no user can switch. It chooses the assistant's gateway. */
  mode: setting('MODE', 'prod'),
  /** The assistant's gateway in one mode: VITE_UAT_AI_GATEWAY, … Like all here, the secret is public in a browser. */
  aiGateway: (mode: string) => ({
    apiBase: setting(`${mode.toUpperCase()}_AI_GATEWAY`, `${platform}/ai-gateway`),
    appId: setting(`${mode.toUpperCase()}_AI_APP_ID`, 'sandbox'),
    appSecret: setting(`${mode.toUpperCase()}_AI_APP_SECRET`, 'sandbox-secret'),
    tenantId: setting(`${mode.toUpperCase()}_AI_TENANT_ID`, 'krvo'),
  }),
  adEngine: {
    /** In one environment: VITE_UAT_AD_ENGINE, … */
    host: (environment: string) => setting(`${environment.toUpperCase()}_AD_ENGINE`, outside),
    appKey: setting('AD_APP_KEY', '00000000000000000000000000000000'),
  },
  analytics: {
    hinaUrl: setting('HINA_URL', `${outside}/analytics/gather`),
    hinaToken: setting('HINA_TOKEN', 'sandbox1'),
  },

  /** Shared with the server, which reads the passwords that the app sends. */
  passwordKey: setting('PASSWORD_KEY', 'sandbox-aes-key1'),
  deviceIdPrefix: setting('DEVICE_ID_PREFIX', 'app_'),
  gdtActionSetId: setting('GDT_ACTION_SET_ID', '0000000000'),
  gdtSecretKey: setting('GDT_SECRET_KEY', '00000000000000000000000000000000'),
} as const

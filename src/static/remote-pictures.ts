// Addresses of the pictures on the two asset hosts, one constant each, so that a page carries only what it reads.
// Raise the version in an address ("?v=3") when its picture changes, else caches keep the old one.
import { settings } from '@/configs/settings'

/**
 * The settings are read once, when the module loads, so a later change to them does not reach an
 * address. A host that is undefined would not throw: the text 'undefined' would go into every
 * address built on it.
 */
const { assetHost, staticAssetHost, assetFolders } = settings

/**
 * Host and folder are joined with nothing between them, so the folder brings its own leading slash
 * and the host ends without one: 'host' and '/s' give 'host/s/images'. The prefixes must stay
 * unexported: the address test takes each export for a picture, and this one has no file ending.
 */
const BASE_URL = `${assetHost}${assetFolders.shipper}/images`
/**
 * Needs BASE_URL above it: a const read before its own line throws while the module loads, and
 * every import of a picture would fail with it.
 */
const NEW_URL_SHIPMENT = `${BASE_URL}/new-shipment`
/**
 * The one prefix written with a slash at its end, so the names added to it start without one. A
 * '/' too many would give 'svgs//goods.svg', which the address test rejects.
 */
const BASE_URL_SVGS = `${BASE_URL}/svgs/`
const BASE_USER_URl = `${assetHost}${assetFolders.driver}`
/**
 * The same driver folder as in BASE_USER_URl, but on the static host. A path that works under one
 * prefix need not exist under the other.
 */
const BASE_URL_DRIVER = `${staticAssetHost}${assetFolders.driver}`
const BASE_URL_BROKER = `${staticAssetHost}${assetFolders.broker}`
/**
 * This folder is written out, not taken from assetFolders: changing the folders in the settings
 * leaves the wallet pictures where they are, changing the static host moves them.
 */
const BASE_URL_WALLET = `${staticAssetHost}/owner/img`

// images/waybill/track
export const TRACK_VEHICLE_START_PNG = BASE_URL + '/waybill/track/track-vehicle-start.png'
export const TRACK_VEHICLE_END_PNG = BASE_URL + '/waybill/track/track-vehicle-end.png'
export const TRACK_DEVICE_START_PNG = BASE_URL + '/waybill/track/track-device-start.png'
export const TRACK_DEVICE_END_PNG = BASE_URL + '/waybill/track/track-device-end.png'
export const TRACK_DRIVER_START_PNG = BASE_URL + '/waybill/track/track-driver-start.png'
export const TRACK_DRIVER_END_PNG = BASE_URL + '/waybill/track/track-driver-end.png'
/**
 * From here the file names lack the 'track-' that the pictures above have, while the keys keep
 * TRACK_: TRACK_LOCATION_VEHICLE_PNG is 'location-vehicle.png', not 'track-location-vehicle.png'.
 */
export const TRACK_LOCATION_VEHICLE_PNG = BASE_URL + '/waybill/track/location-vehicle.png'
export const TRACK_LOCATION_DRIVER_PNG = BASE_URL + '/waybill/track/location-driver.png'
export const TRACK_LOCATION_DEVICE_PNG = BASE_URL + '/waybill/track/location-device.png'
export const TRACK_WAYBILL_DEPARTURE_PNG = BASE_URL + '/waybill/track/waybill-departure.png'
export const TRACK_WAYBILL_DESTINATION_PNG = BASE_URL + '/waybill/track/waybill-destination.png'

// images
export const QYZX_PNG = BASE_URL + '/qyzx.png'
export const AVATAR_PNG = BASE_URL + '/avatar.png'
export const BG_PNG = BASE_URL + '/bg.png'
export const GOODS_PNG = BASE_URL + '/goods.png'
export const NO_DATA_AT_2X_PNG = BASE_URL + '/no-data@2x.png'
export const NO_SEARCH_PNG = BASE_URL + '/no-search.png'
/**
 * The key says SVG but the address ends in PNG, so the picture cannot be inlined or recoloured as
 * SVG markup. The test pins this pair.
 */
export const REWARD_SVG = BASE_URL + '/reward.png'
export const CUSTOMER_SERVICE_PNG = BASE_URL + '/kf.png'
export const NEW_TOOLS_INVITE_DELIVERY_PNG = BASE_URL + '/InvitationforDelivery.png'

// account
export const ACCOUNT_FLOW_PNG = BASE_URL + '/account/mine-account-flow.png'
export const BENEFIT_MALL_PNG = BASE_URL + '/account/mine-benefit-mall.png'
export const COUPON_PNG = BASE_URL + '/account/coupon.png'
export const INVOICE_PNG = BASE_URL + '/account/min-invoice.png'

// home
export const AI_GOODS_PNG = BASE_URL + '/home/ai.png'
export const ZHAOSIJI_PNG = BASE_URL + '/home/zhaosiji.png'
export const AGREEMENT_RULES_PNG = BASE_URL + '/home/agreement-rules.png'

// icons
export const SETTINGS_ICON_PNG = BASE_URL + '/icons/setIcon.png'
export const HYM_ICON_PNG = BASE_URL + '/icons/goods-code.png'

// new-guide
export const NEW_GUIDE_SHIP_STEP1_PNG = BASE_URL + '/new-guide/ship-step1.png'
export const NEW_GUIDE_SHIP_STEP2_PNG = BASE_URL + '/new-guide/ship-step2.png'
export const NEW_GUIDE_SHIP_STEP3_PNG = BASE_URL + '/new-guide/ship-step3.png'
export const NEW_GUIDE_SHIP_STEP4_PNG = BASE_URL + '/new-guide/ship-step4.png'
export const NEW_GUIDE_SHIP_STEP5_PNG = BASE_URL + '/new-guide/ship-step5.png'
export const NEW_GUIDE_SHIP_STEP6_PNG = BASE_URL + '/new-guide/ship-step6.png'
export const NEW_GUIDE_MY_STEP1_PNG = BASE_URL + '/new-guide/my-step1.png'
export const NEW_GUIDE_MY_STEP2_PNG = BASE_URL + '/new-guide/my-step2.png'
export const NEW_GUIDE_MY_STEP3_PNG = BASE_URL + '/new-guide/my-step3.png'
export const NEW_GUIDE_MY_STEP4_PNG = BASE_URL + '/new-guide/my-step4.png'

// newImages
export const ARROW_RIGHT_FILL_AT_2X_PNG = BASE_URL + '/newImages/arrow-right-fill@2x.png'

// newImages/bank-list
export const BANK_LIST_ABC_PNG = BASE_URL + '/newImages/bank-list/abc.png'
/**
 * These are addresses only; `bankIcon` decides which bank code leads to which. Key and file name
 * agree throughout the list, BANK_LIST_BCCB_PNG being 'bccb.png', so a new bank should keep that
 * form.
 */
export const BANK_LIST_BCCB_PNG = BASE_URL + '/newImages/bank-list/bccb.png'
export const BANK_LIST_BOC_PNG = BASE_URL + '/newImages/bank-list/boc.png'
export const BANK_LIST_BOCO_PNG = BASE_URL + '/newImages/bank-list/boco.png'
export const BANK_LIST_CCB_PNG = BASE_URL + '/newImages/bank-list/ccb.png'
export const BANK_LIST_CEB_PNG = BASE_URL + '/newImages/bank-list/ceb.png'
export const BANK_LIST_CGB_PNG = BASE_URL + '/newImages/bank-list/cgb.png'
export const BANK_LIST_CIB_PNG = BASE_URL + '/newImages/bank-list/cib.png'
export const BANK_LIST_CMBCHINA_PNG = BASE_URL + '/newImages/bank-list/cmbchina.png'
export const BANK_LIST_CZ_PNG = BASE_URL + '/newImages/bank-list/cz.png'
export const BANK_LIST_ECITIC_PNG = BASE_URL + '/newImages/bank-list/ecitic.png'
export const BANK_LIST_EGB_PNG = BASE_URL + '/newImages/bank-list/egb.png'
export const BANK_LIST_HXB_PNG = BASE_URL + '/newImages/bank-list/hxb.png'
export const BANK_LIST_ICBC_PNG = BASE_URL + '/newImages/bank-list/icbc.png'
export const BANK_LIST_PSBC_PNG = BASE_URL + '/newImages/bank-list/psbc.png'
export const BANK_LIST_SHYH_PNG = BASE_URL + '/newImages/bank-list/shyh.png'
export const BANK_LIST_SPDB_PNG = BASE_URL + '/newImages/bank-list/spdb.png'
export const BANK_LIST_TJYH_PNG = BASE_URL + '/newImages/bank-list/tjyh.png'
/**
 * Doubles as the fallback: the test expects this very address from `bankIcon` for 'XYZ', for the
 * empty text and for null. Without it a card of an unknown bank has no picture to show.
 */
export const BANK_LIST_UNIONPAY_PNG = BASE_URL + '/newImages/bank-list/unionpay.png'

// newImages/complaint
export const COMPLAINT_WAYBILL_EMPTY_PNG = BASE_URL + '/newImages/complaint/waybill-empty.png'

// newImages/deposit-margin
export const DEPOSIT_MARGIN_DEPOSIT_BG_PNG = BASE_URL + '/newImages/deposit-margin/deposit-bg.png'
/**
 * Keys leave out the 'newImages' part: 'newImages/deposit-margin/deposit-pay.png' is
 * DEPOSIT_MARGIN_DEPOSIT_PAY_PNG. A file of the same name in a plain 'deposit-margin' folder would
 * claim the same key, and TypeScript refuses a second declaration.
 */
export const DEPOSIT_MARGIN_DEPOSIT_PAY_PNG = BASE_URL + '/newImages/deposit-margin/deposit-pay.png'

// newImages/home
export const HOME_BANNER_DEFAULT_PNG = BASE_URL + '/newImages/home/banner-default.png'

// newImages/settings
export const SETTINGS_VECTOR_PNG = BASE_URL + '/newImages/settings/vector.png'
export const SETTINGS_ABOUT_3X_PNG = BASE_URL + '/newImages/settings/about@3x.png'
export const SETTINGS_ARROW_AT_2X_PNG = BASE_URL + '/newImages/settings/arrow@2x.png'
export const SETTINGS_PRIVACY_POLICY_3X_PNG = BASE_URL + '/newImages/settings/privacy-policy@3x.png'
/**
 * The market folder starts here in the middle of the settings pictures, which go on at
 * SETTINGS_LOGO_PNG. Its pictures lie directly under 'images', not under 'newImages'.
 */
export const MARKET_AUTH_PNG = BASE_URL + '/market/auth.png'
export const MARKET_TASK_ICON_YEN_PNG = BASE_URL + '/market/task-icon-yen.png'
/**
 * The ladder and newbie keys drop the MARKET_ prefix although their files lie in the same folder,
 * so a search by prefix misses these four.
 */
export const LADDER_TASK_BG_PNG = BASE_URL + '/market/ladder-task-bg.png'
export const LADDER_TASK_LIST_HEADER_PNG = BASE_URL + '/market/ladder-task-list-header.png'
export const MARKET_TASK_LOCKED_ICON_PNG = BASE_URL + '/market/task-locked-icon.png'
export const MARKET_TASK_COMPLETED_ICON_PNG = BASE_URL + '/market/task-completed-icon.png'
export const NEWBIE_TASK_HEADER_PNG = BASE_URL + '/market/newbie-task-header.png'
export const NEWBIE_TASK_LIST_HEADER_PNG = BASE_URL + '/market/newbie-task-list-header.png'
export const MARKET_PROGRESS_BAR_DASHED_PNG = BASE_URL + '/market/progress-bar-dashed.png'
export const MARKET_REWARD_DETAIL_BTN_PNG = BASE_URL + '/market/reward-detail-btn.png'
export const MARKET_FOOTER_BG_PNG = BASE_URL + '/market/footer-bg.png'
export const MARKET_CONGRATS_GIFT_PNG = BASE_URL + '/market/congrats-gift-box.png'

// premium-line
export const PREMIUM_LINE_BG_PNG = BASE_USER_URl + '/premium-line/bg.png?v1'
/**
 * This address has no version. When the picture changes, a first '?v=1' is enough, since caches as
 * a rule keep an address with a query apart from the one without. The address test also accepts
 * the form '?v1' used above.
 */
export const PREMIUM_LINE_DRIVER_SHARE_PNG = BASE_USER_URl + '/premium-line/driver-share.png'
/**
 * The shipper's pictures of this group come from the driver folder as well. Moving them to
 * BASE_URL because of their name would ask the shipper folder for them.
 */
export const PREMIUM_LINE_SHIPPER_SHARE_PNG = BASE_USER_URl + '/premium-line/shipper-share.png'
export const PREMIUM_LINE_DRIVER_QRCODE_PNG = BASE_USER_URl + '/premium-line/driver-qrcode.png'
export const PREMIUM_LINE_SHIPPER_QRCODE_PNG = BASE_USER_URl + '/premium-line/shipper-qrcode.png'
export const SETTINGS_LOGO_PNG = BASE_URL + '/newImages/settings/logo.png'
export const SETTINGS_MINUS_24_AT_3X_PNG = BASE_URL + '/newImages/settings/minus-24@3x.png'
export const SETTINGS_NOTIFICATION_24_AT_3X_PNG = BASE_URL + '/newImages/settings/notification-24@3x.png'
export const SETTINGS_PAYMENT_AT_3X_PNG = BASE_URL + '/newImages/settings/payment@3x.png'
export const SETTINGS_PHONE_24_AT_3X_PNG = BASE_URL + '/newImages/settings/phone-24@3x.png'
export const SETTINGS_SYSTEM_SETTING_3X_PNG = BASE_URL + '/newImages/settings/system-setting@3x.png'

// newImages/share
export const SHARE_WX_LOGO_AT_2X_PNG = BASE_URL + '/newImages/share/wx-logo%402x.png'
export const SHARE_SAVE_ICON_AT_2X_PNG = BASE_URL + '/newImages/share/save-icon%402x.png'
export const SHARE_CHECKBOX_CIRCLE_LINE_AT_2X_PNG = BASE_URL + '/newImages/share/checkbox-circle-line@2x.png'
export const SHARE_GOODS_TAG_AT_2X_PNG = BASE_URL + '/newImages/share/goods-tag@2x.png'
export const SHARE_WX_TIME_LINE_AT_1X_PNG = BASE_URL + '/newImages/share/wx-time-line@1x.png'

// newImages/waybill
export const WAYBILL_WAYBILL_EMPTY_PNG = BASE_URL + '/newImages/waybill/waybill-empty.png'

// profile
export const HAND_COIN_FILL_PNG = BASE_URL + '/profile/hand-coin-fill.png'
export const USER_SEARCH_FILL_PNG = BASE_URL + '/profile/user-search-fill.png'
export const TRUCK_FILL_PNG = BASE_URL + '/profile/truck-fill.png'
export const PROFILE_TIP_1_1_PNG = BASE_URL + '/profile/tip-1-1.png'
export const PROFILE_TIP_2_2_PNG = BASE_URL + '/profile/tip-2-2.png'
export const PROFILE_TIP_3_3_PNG = BASE_URL + '/profile/tip-3-3.png'
export const PROFILE_TIP_4_4_PNG = BASE_URL + '/profile/tip-4-4.png'
export const PROFILE_TIP_5_5_PNG = BASE_URL + '/profile/tip-5-5.png'
export const PROFILE_TIP_6_6_PNG = BASE_URL + '/profile/tip-6-6.png'
export const REWARD_ICON_PNG = BASE_URL + '/profile/reward-icon.png'
export const PROFILE_CREATE_ICON_PNG = BASE_URL + '/icons/icon2x.png'
export const USER_USER_EDIT_PNG = BASE_URL + '/images/user/user-edit.png'

// company identity
export const COMPANY_IDENTITY_MANUFACTURER_PNG = BASE_URL + '/company-identity/manufacturer.png?v=3'
/**
 * Each picture has a version of its own: when only the dealer's changes, only this line goes to
 * '?v=4' and the others stay cached. The address test allows a single digit, so '?v=10' fails
 * there until its pattern takes more.
 */
export const COMPANY_IDENTITY_DEALER_PNG = BASE_URL + '/company-identity/dealer.png?v=3'
export const COMPANY_IDENTITY_INFORMATION_PNG = BASE_URL + '/company-identity/information.png?v=3'
export const COMPANY_IDENTITY_LOGISTICS_PNG = BASE_URL + '/company-identity/logistics.png?v=3'
export const COMPANY_IDENTITY_DEDICATED_LINE_PNG = BASE_URL + '/company-identity/dedicated-line.png?v=3'
export const COMPANY_IDENTITY_MULTIMODAL_PNG = BASE_URL + '/company-identity/multimodal.png?v=3'
export const COMPANY_IDENTITY_WATER_PNG = BASE_URL + '/company-identity/water.png?v=3'
export const COMPANY_IDENTITY_RAIL_PNG = BASE_URL + '/company-identity/rail.png?v=3'

// waybill
export const WAYBILL_PHONE_AUTH_ILLUSTRATION_PNG = BASE_URL + '/waybill/phone-auth-illustration.png'
export const WAYBILL_PHONE_AUTH_SHIELD_PNG = BASE_URL + '/waybill/phone-auth-shield.png'
/**
 * A second 'avatar.png', in the waybill folder. AVATAR_PNG is taken by the one directly under
 * 'images', and a module cannot export a name twice, so this key needs its A.
 */
export const AVATAR_A_PNG = BASE_URL + '/waybill/avatar.png'
export const AUTHTIP_R_PNG = BASE_URL + '/waybill/authtip-r.png'
export const AUTHTIP_L_PNG = BASE_URL + '/waybill/authtip-l.png'
export const AVATAR_DRIVER_PNG = BASE_URL + '/waybill/avatar-driver.png'
/**
 * The key says PNG, the address ends in JPG, a format without transparency. The test pins this
 * ending, so replacing the picture by a PNG means changing the line there, too.
 */
export const DRIVER_RELATED_DOWNLOAD_APP_BG_PNG = BASE_URL + '/waybill/loading-unloading-download-bg.jpg'
export const DRIVER_RELATED_DRIVER_LOGO_PNG = BASE_URL + '/waybill/driver-logo.png'

// waybill/driver
export const DRIVER_VAN_PNG = BASE_URL + '/waybill/driver/van.png'
/**
 * DRIVER_ here comes from 'waybill/driver' under BASE_URL, that is from the shipper folder; it has
 * nothing to do with the driver folder of the settings.
 */
export const DRIVER_FLATBED_CART_PNG = BASE_URL + '/waybill/driver/flatbed-cart.png'
export const DRIVER_HIGH_SIDED_TRUCK_PNG = BASE_URL + '/waybill/driver/high-sided-truck.png'
export const DRIVER_LOW_BED_TRAILER_PNG = BASE_URL + '/waybill/driver/low-bed-trailer.png'
export const DRIVER_MINIVAN_PNG = BASE_URL + '/waybill/driver/minivan.png'
export const DRIVER_REFRIGERATED_TRUCK_PNG = BASE_URL + '/waybill/driver/refrigerated-truck.png'
export const DRIVER_TANK_TRUCK_PNG = BASE_URL + '/waybill/driver/tank-truck.png'
export const DRIVER_OTHER_TRUCK_PNG = BASE_URL + '/waybill/driver/other-truck.png'
export const DRIVER_NO_CAR_PNG = BASE_URL + '/waybill/driver/no-car.png'
/**
 * The icons run from 1 to 6, one constant each. Looking one up by a computed key, 'DRIVER_ICON_LV'
 * plus a number, needs the whole module as an object, and then a bundler as a rule keeps every
 * address in it.
 */
export const DRIVER_ICON_LV1_PNG = BASE_URL + '/waybill/driver/icon-lv1.png'
export const DRIVER_ICON_LV2_PNG = BASE_URL + '/waybill/driver/icon-lv2.png'
export const DRIVER_ICON_LV3_PNG = BASE_URL + '/waybill/driver/icon-lv3.png'
export const DRIVER_ICON_LV4_PNG = BASE_URL + '/waybill/driver/icon-lv4.png'
export const DRIVER_ICON_LV5_PNG = BASE_URL + '/waybill/driver/icon-lv5.png'
export const DRIVER_ICON_LV6_PNG = BASE_URL + '/waybill/driver/icon-lv6.png'
export const DRIVER_ICON_VECTOR_PNG = BASE_URL + '/waybill/driver/icon-vector.png'

// new-shipment
export const NEW_SHIPMENT_GANGCAI_BG_PNG = NEW_URL_SHIPMENT + '/gangcai.png'
export const NEW_SHIPMENT_PUHUO_BG_PNG = NEW_URL_SHIPMENT + '/puhuo.png'
export const NEW_SHIPMENT_DAZONG_BG_PNG = NEW_URL_SHIPMENT + '/dazong.png'
export const NEW_SHIPMENT_CAR_1_PNG = NEW_URL_SHIPMENT + '/car1.png'
export const NEW_SHIPMENT_CAR_2_PNG = NEW_URL_SHIPMENT + '/car2.png'
export const NEW_SHIPMENT_CAR_3_PNG = NEW_URL_SHIPMENT + '/car3.png'
export const NEW_SHIPMENT_CAR_4_PNG = NEW_URL_SHIPMENT + '/car4.png'
export const NEW_SHIPMENT_CAR_5_PNG = NEW_URL_SHIPMENT + '/car5.png'
export const NEW_SHIPMENT_CAR_6_PNG = NEW_URL_SHIPMENT + '/car6.png'
export const NEW_SHIPMENT_CAR_7_PNG = NEW_URL_SHIPMENT + '/car7.png'
/**
 * The one WebP among the ten cars, under a key that says PNG. A path put together as 'car', number
 * and '.png' would miss it; the test pins the ending.
 */
export const NEW_SHIPMENT_CAR_8_PNG = NEW_URL_SHIPMENT + '/car8.webp'
export const NEW_SHIPMENT_CAR_9_PNG = NEW_URL_SHIPMENT + '/car9.png'
export const NEW_SHIPMENT_CAR_10_PNG = NEW_URL_SHIPMENT + '/car10.png'
export const PROFESSIONAL_LOGO = NEW_URL_SHIPMENT + '/professional-logo.png'
export const SIMPLE_LOGO = NEW_URL_SHIPMENT + '/simple-logo.png'
export const THEME_SIMPLE = NEW_URL_SHIPMENT + '/theme-simple.png'
export const THEME_PLATFORM = NEW_URL_SHIPMENT + '/theme-platform.png'
export const THEME_PROFESSIONAL = NEW_URL_SHIPMENT + '/theme-professional.png'
export const NO_SEARCH_RESULTS_PNG = NEW_URL_SHIPMENT + '/no-search-results.png'
export const NO_CONTACTS_PNG = NEW_URL_SHIPMENT + '/no-contacts.png'
export const RECV_SEND_LOC_INST_PNG = NEW_URL_SHIPMENT + '/recv-send-loc-inst.png'
export const CONTACT_PNG = NEW_URL_SHIPMENT + '/contact.png'
export const CAR_BG_PNG = NEW_URL_SHIPMENT + '/car-bg.png'
export const HOME_HUOYUAN_EMPTY_PNG = NEW_URL_SHIPMENT + '/home-huoyuan-empty.png'
export const LOAD_MAP_PIN_PNG = NEW_URL_SHIPMENT + '/load-map-pin.png'
export const UNLOAD_MAP_PIN_PNG = NEW_URL_SHIPMENT + '/unload-map-pin.png'
export const GUARANTEE_PNG = NEW_URL_SHIPMENT + '/guarantee.png'

// new-shipment/publish-v2
export const PUBLISH_V2_HEADER_BG1 = NEW_URL_SHIPMENT + '/publish-v2/header-bg1.png'
export const PUBLISH_V2_HEADER_BG2 = NEW_URL_SHIPMENT + '/publish-v2/header-bg2.png'
export const PUBLISH_V2_HEADER_BG3 = NEW_URL_SHIPMENT + '/publish-v2/header-bg3.png'
export const PUBLISH_V2_TRANSPORT_MONITOR_ICON1 = NEW_URL_SHIPMENT + '/publish-v2/transport-monitor-icon1.png'
/**
 * Icons 2 and 3 cross: this key leads to 'transport-monitor-icon3.png', the next to
 * 'transport-monitor-icon2.png'. The test expects exactly this. Setting the numbers straight would
 * exchange the two pictures wherever the keys are used.
 */
export const PUBLISH_V2_TRANSPORT_MONITOR_ICON2 = NEW_URL_SHIPMENT + '/publish-v2/transport-monitor-icon3.png'
export const PUBLISH_V2_TRANSPORT_MONITOR_ICON3 = NEW_URL_SHIPMENT + '/publish-v2/transport-monitor-icon2.png'

// new-shipment/tabicon
export const TABICON_FAHUO_PNG = NEW_URL_SHIPMENT + '/tabicon/fahuo.png'
export const TABICON_AFAHUO_PNG = NEW_URL_SHIPMENT + '/tabicon/afahuo.png'
export const TABICON_ZHANGDAN_PNG = NEW_URL_SHIPMENT + '/tabicon/zhangdan.png'
/**
 * FAHUO, YUNDAN, WODE and SHOUHUO each have a partner with an A in front, but ZHANGDAN is followed
 * by ADINGDAN. So the partner of a key cannot be found by adding the letter.
 */
export const TABICON_ADINGDAN_PNG = NEW_URL_SHIPMENT + '/tabicon/adingdan.png'
export const TABICON_YUNDAN_PNG = NEW_URL_SHIPMENT + '/tabicon/yundan.png'
export const TABICON_AYUNDAN_PNG = NEW_URL_SHIPMENT + '/tabicon/ayudnan.png'
export const TABICON_WODE_PNG = NEW_URL_SHIPMENT + '/tabicon/wode.png'
export const TABICON_AWODE_PNG = NEW_URL_SHIPMENT + '/tabicon/awode.png'
export const TABICON_SHOUHUO_PNG = NEW_URL_SHIPMENT + '/tabicon/shouhuo.png'
export const TABICON_ASHOUHUO_PNG = NEW_URL_SHIPMENT + '/tabicon/ashouhuo.png'

// svgs
export const ABNORMAL_WAYBILL_SVG = BASE_URL_SVGS + 'abnormal-waybill.svg'
export const WAYBILL_SVG = BASE_URL_SVGS + 'waybill.svg'
export const SOURCE_SVG = BASE_URL_SVGS + 'source.svg'
export const GOODS_SVG = BASE_URL_SVGS + 'goods.svg'
export const ADDRESS_SVG = BASE_URL_SVGS + 'address.svg'
export const WAYBILL_SETTLEMENT_SVG = BASE_URL_SVGS + 'waybill-settlement.svg'
export const EXAMINATION_SVG = BASE_URL_SVGS + 'examination.svg'
export const RECEIPT_MANAGE_SVG = BASE_URL_SVGS + 'receipt-manage.svg'
export const DRIVER_CHECK_SVG = BASE_URL_SVGS + 'driver-check.svg'
export const CARRIER_WAYBILL_PAYMENT_TAB_SVG = BASE_URL_SVGS + 'carrier-waybill-payment-tab.svg'
export const COMPLAINT_SVG = BASE_URL_SVGS + 'complaint.svg'
export const BLACKLIST_SVG = BASE_URL_SVGS + 'blacklist.svg'
export const SETTING_SVG = BASE_URL_SVGS + 'setting.svg'
export const NOTEPADTIP_SVG = BASE_URL_SVGS + 'notepadtip.svg'
export const IDENTITY1_SVG = BASE_URL_SVGS + 'identity1.svg'
export const IDENTITY2_SVG = BASE_URL_SVGS + 'identity2.svg'
export const CAPACITY_POOL_SVG = BASE_URL_SVGS + 'capacity-pool.svg'

// driver app: aboutUs
export const BUSINESS_LICENSE_PNG = BASE_URL + '/business-license.png'
/**
 * This licence and its three neighbours without the ABOUT_US_ prefix come from the shipper folder;
 * of this group, just the two ABOUT_US_ pictures use the driver's.
 */
export const ROAD_TRANSPORT_LICENSE_PNG = BASE_URL + '/roadtransport.png'
export const IDCARD1_PNG = BASE_URL + '/idcard1.png'
export const IDCARD2_PNG = BASE_URL + '/idcard2.png'
/**
 * Same file name as BUSINESS_LICENSE_PNG, but from the driver folder, so the prefix is what keeps
 * the keys apart. The key says JPEG and the address ends in PNG, which the test pins.
 */
export const ABOUT_US_BUSINESS_LICENSE_JPEG = BASE_USER_URl + '/aboutUs/business-license.png'
export const ABOUT_US_OPERATING_LICENSE_PNG = BASE_USER_URl + '/aboutUs/operating-license.png'

// driver app: new-tools
export const NEW_TOOLS_RENT_CAR_MANAGE_PNG = BASE_USER_URl + '/new-tools/car-rent-manage.png'

// driver app, static host: common
export const COMMON_AD_FLAG_PNG = BASE_URL_DRIVER + '/common/ad-flag.png'
export const COMMON_MES_ICON_PNG = BASE_URL_DRIVER + '/common/mes-icon.png'

// broker app, static host: share
export const SHARE_SHARE_BG_PNG = BASE_URL_BROKER + '/share/share-bg.png'
/**
 * The doubled SHARE comes from folder plus file name. The prefix alone does not tell the source:
 * other SHARE_ keys lie under 'newImages/share', and those in bundled-pictures.ts come with the
 * app.
 */
export const SHARE_SHARE_CAR_PNG = BASE_URL_BROKER + '/share/share-car.png'
export const SHARE_SHARE_GOODS_PNG = BASE_URL_BROKER + '/share/share-goods.png'

// wallet
export const INVOICE_APPLICATION_TAB_SVG = BASE_URL_WALLET + '/invoice-application-tab.png'

// images/recruit
export const RECRUIT_DEFAULT_ACTIVE_BG_v2 = BASE_URL + '/recruit/default_active_bg_v2.png'
export const RECRUIT_POSTER_BG = BASE_URL + '/recruit/poster_bg.png'
export const RECRUIT_DIALOG_BG = BASE_URL + '/recruit/dialog_bg.png'
export const RECRUIT_DIALOG_BG2 = BASE_URL + '/recruit/dialog_bg2.png'
export const RECRUIT_ICON_ENVELOPE_OPEN = BASE_URL + '/recruit/icon_envelope_open.png'
export const RECRUIT_ICON_ENVELOPE_CLOSED = BASE_URL + '/recruit/icon_envelope_closed.png'
export const RECRUIT_REWARD_CARD = BASE_URL + '/recruit/reward_card_bg.png'
export const RECRUIT_RELATE_BG = BASE_URL + '/recruit/relate/bg.png'
export const RECRUIT_RELATE_BG2 = BASE_URL + '/recruit/relate/bg2.png'
export const RECRUIT_RELATE_BFXR = BASE_URL + '/recruit/relate/bfxr.png'
export const RECRUIT_RELATE_TOP = BASE_URL + '/recruit/relate/top.png'
export const RECRUIT_RELATE_M1 = BASE_URL + '/recruit/relate/m1.png'
export const RECRUIT_RELATE_NEWC = BASE_URL + '/recruit/relate/newc.png'
export const RECRUIT_RELATE_TEXT = BASE_URL + '/recruit/relate/text.png'
/**
 * GIF is part of the name, not the format: the address ends in PNG.
 */
export const RECRUIT_RELATE_GIF = BASE_URL + '/recruit/relate/gif.png'
export const RECRUIT_RELATE_SJWT = BASE_URL + '/recruit/relate/sjwt.png'
export const RECRUIT_RELATE_WTFH = BASE_URL + '/recruit/relate/wtfh.png'
export const RECRUIT_RELATE_CL = BASE_URL + '/recruit/relate/cl.png'
export const RECRUIT_RELATE_YSH = BASE_URL + '/recruit/relate/ysh.png'
export const NEW_TIP_PNG = BASE_URL + '/tip.png'

// static host: the poster of a goods code
export const CODE_POSTER_LOGO_PNG = staticAssetHost + '/assets/logo/horizontal@2x.png'
/**
 * The path is written out and does not follow assetFolders.driver, so a new driver folder in the
 * settings leaves the badge at its old place.
 */
export const CODE_POSTER_BADGE_PNG = staticAssetHost + '/driver/image/components/qrcode-rt.png'
/**
 * This and the next poster picture lie in the wallet's folder. All four come from the static host,
 * so a change of assetHost does not touch the poster.
 */
export const CODE_POSTER_SCAN_PNG = BASE_URL_WALLET + '/qrcode-wx.png'
export const CODE_POSTER_FOOT_PNG = BASE_URL_WALLET + '/qrcode-bottom.png'

// the assistant
export const MASCOT_PNG = BASE_URL + '/xiaoheng/mascot.png'
export const MASCOT_RECEIVING_PNG = BASE_URL + '/xiaoheng/mascot-receiving.png'
export const MASCOT_INVOICING_PNG = BASE_URL + '/xiaoheng/mascot-invoicing.png'

// the capacity pool
export const OWN_VEHICLE_PNG = BASE_URL + '/porivate_car2.png'
export const FAMILIAR_VEHICLE_PNG = BASE_URL + '/used_car2.png'
export const DRIVER_MARKER_WEBP = BASE_URL + '/dirver-marker.webp'
export const CURRENT_DRIVER_WEBP = BASE_URL + '/dirver-current.webp'

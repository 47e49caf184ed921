// 图片资源常量
// 自动生成，请勿手动修改
export const ACCOUNTFLOW_PNG = '/static/images/accountFlow.png'
export const ADDRESS_BOOK_SVG = '/static/images/address-book.svg'
export const MAP_MARKER_ANCHOR_PNG = '/static/images/map-marker-anchor.png'
/**
 * The key is the path in capitals, so a camel-case name gets no underscore: 'nextLevel.png' is
 * NEXTLEVEL_PNG.
 */
export const NEXTLEVEL_PNG = '/static/images/nextLevel.png'
export const SERVICEFEE_PNG = '/static/images/serviceFee.png'
export const SHARE_CARGO_OWNER_ICON_PNG = '/static/images/share/cargo-owner-icon.png'
export const SHARE_CREDIT_MARK_ICON_PNG = '/static/images/share/credit-mark-icon.png'
/**
 * bundled-pictures.ts lacks this SHARE_ key but has the other four with the same values, so mind
 * which module an import names.
 */
export const SHARE_ICON_SHARE_PNG = '/static/images/share/icon-share.png'
export const SHARE_POSTER_PAINTER_COMPASS_ICON_PNG = '/static/images/share/poster-painter-compass-icon.png'
export const SHARE_POSTER_PAINTER_LOGO_PNG = '/static/images/share/poster-painter-logo.png'

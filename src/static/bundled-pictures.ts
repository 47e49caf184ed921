// Addresses of the pictures that come with the app. Written by its test, not by hand.
export const SHARE_CARGO_OWNER_ICON_PNG = '/static/images/share/cargo-owner-icon.png'
export const SHARE_CREDIT_MARK_ICON_PNG = '/static/images/share/credit-mark-icon.png'
export const SHARE_POSTER_PAINTER_COMPASS_ICON_PNG = '/static/images/share/poster-painter-compass-icon.png'
export const SHARE_POSTER_PAINTER_LOGO_PNG = '/static/images/share/poster-painter-logo.png'

/**
 * Holds the app's name in one place, as plain text.
 */
export const APP_NAME = '舟衡货主'

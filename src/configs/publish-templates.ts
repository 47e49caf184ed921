/** The forms of publishing, by the platform's codes. */
export const BULK = '10'
export const GENERAL = '20'
export const STEEL = '30'
export const QUICK = '50'
/** The classic form belongs to no template. */
export const CLASSIC = ''

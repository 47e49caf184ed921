const ZERO_WIDTH_SPACE = '\u200B'
const ENDS = /族(?!$)|.(?=自治|行政|地区|经济|技术|产业|工业|开发|高新|示范|管理|实验)/g

/** A region's name that a narrow column breaks between its parts: "广西壮族 / 自治区". For `word-break: keep-all`. */
export const breakable = (name: string) => name.replace(ENDS, `$&${ZERO_WIDTH_SPACE}`)

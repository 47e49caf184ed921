/** 2 to 20 letters, digits, Han characters and common signs; no blank, backquote or emoji. */
export const CONTACT_NAME_PATTERN =
  /^[!-_a-~\u4e00-\u9fa5°±·×÷—‘’“”…√∞≠≤≥✓✗、。《》「」『』【】〖〗！＃％＆（）＊＋，－／：；？＠［＼］｛｜｝～￥]{2,20}$/

export const CONTACT_NAME_COMPLAINT = '姓名请输入2-20个字符，不支持表情符号等'

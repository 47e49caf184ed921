/*
 * Compares a text drawn step by step with the same text drawn at once. The samples hold blocks
 * whose meaning changes with what follows, such as underlined headings, lists, tables, fences and
 * late link definitions.
 */
import { expect, test } from 'vitest'
import { growingText, type DrawnText } from './growing-text'

/**
 * Leaves the HTML as it is, so the sanitiser plays no part here.
 */
const renderer = () => growingText(html => html)
const htmlOf = ({ settled, open }: DrawnText) => settled.join('') + open

test.each([
  '# 标题\n一段\n两行\n\n又一段\n===\n\n---\n\n> 引用\n接着\n\n完',
  '1. 甲\n\n2. 乙\n\n   乙的下一段\n\n10. 丙\n\n- a\n  - b\n\n-不是列表',
  '前言\n| a | b |\n|---|:-:|\n| 1 | 2 |\n\n前言\n| a |\n|-x\n\n后记',
  '```\n代码\n\n# 不是标题\n```\n\n    缩进\n\n    还是\n\n文字\n#也是文字',
  '见[说明][1]\r\n\r\n中间\r\n\r\n[1]: https://a.example\r\n\r\n再见[说明][1]\n\n完',
  '<!-- 注释\n\n还是注释 -->\n\n正文',
])('at every character a growing text looks as it would if it came whole: %j', text => {
  const draw = renderer()
  for (let end = 1; end <= text.length; end++)
    expect(htmlOf(draw(text.slice(0, end)))).toBe(htmlOf(renderer()(text.slice(0, end))))
})

test('only the last block is drawn again, until the text is replaced', () => {
  const draw = renderer()
  const { settled } = draw('一\n\n二\n\n三')
  const grown = draw('一\n\n二\n\n三四')
  // `toBe` asks for the very same array, not just equal pieces.
  expect(grown.settled).toBe(settled)
  expect(grown.open).toBe('<p>三四</p>\n')
  expect(htmlOf(draw('换了'))).toBe('<p>换了</p>\n')
})

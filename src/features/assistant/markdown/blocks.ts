import MarkdownIt, { type Env, type Token } from 'markdown-it'

const markdown = new MarkdownIt({ html: true, breaks: true, linkify: true })
// Accepts unsafe links too, so that their text is kept; the sanitiser removes the address.
markdown.validateLink = () => true

const { rules } = markdown.renderer
rules.html_block = rules.html_inline = () => ''
rules.table_open = () => '<div class="xh-table-scroll" tabindex="0"><table>'
rules.table_close = () => '</table></div>'
// No style of a reply gets through, so a column's alignment becomes an attribute.
rules.th_open = rules.td_open = (tokens, index) => {
  const align = /left|center|right/.exec(String(tokens[index].attrGet('style')))
  return `<${tokens[index].tag}${align ? ` align="${align[0]}"` : ''}>`
}

const htmlOf = (tokens: Token[]) => markdown.renderer.render(tokens, markdown.options, {})

/**
 * Turns a growing text into HTML. `settled` are the blocks that nothing which follows can change, `rest` is the
 * markdown after them, to be given again with what comes next, and `open` is how that looks for now.
 */
export function renderBlocks(text: string) {
  const found: Env = {}
  const tokens = markdown.parse(text, found)
  const lines = text.split('\n')
  // A link's address may be defined anywhere, so such a text is read as a whole.
  const cut = found.references ? undefined : lastSureStart(tokens, lines)
  if (!cut) return { settled: '', open: htmlOf(tokens), rest: text, hasReferences: Boolean(found.references) }
  return {
    settled: htmlOf(tokens.slice(0, cut.index)),
    open: htmlOf(tokens.slice(cut.index)),
    rest: lines.slice(cut.line).join('\n'),
    hasReferences: false,
  }
}

/** The last block that can't turn out to be a part of the one before, as "2" does after a list, or a table's head. */
function lastSureStart(tokens: Token[], lines: string[]) {
  const starts = tokens.flatMap(({ level, map, type }, index) =>
    level === 0 && map ? [{ index, type, line: map[0] }] : [],
  )
  return starts
    .filter(({ line }, place) => {
      if (place === 0) return false
      const hasTwoWholeLines = line + 2 < lines.length
      return hasTwoWholeLines || (!lines[line - 1].trim() && !starts[place - 1].type.includes('list'))
    })
    .at(-1)
}

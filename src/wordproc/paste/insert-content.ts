// Puts content in place of the selection, joined to the text around it: what stands before the caret goes on
// with the first paragraph, the last one goes on with what stood behind it. The browser's own insertion takes
// seconds for a few thousand lines and writes styles of its own into the text.
import { $, h } from '../../shell/ui/dom'
import type { Editor } from '../editing/editor'
import { inEditor } from '../editing/primitives'

const TEXT_BLOCKS = 'p,h1,h2,h3,h4,h5,h6,blockquote,pre,li,div:not([class])'
const BLOCKS = `${TEXT_BLOCKS},div,table,ul,ol,hr`
const FORMATS = 'b,strong,i,em,u,s,strike,sub,sup,font,mark,code,span:not([class])'
/** Content that has no text of its own. */
const PIECES = 'img,hr,table,span[class],sup[class]'

/** Inserts markup of the document's dialect as one undoable change. The caret stands behind it. */
export function insertContent(editor: Editor, html: string): void {
  insertAtCaret(editor, () => {
    const template = h('template', { html })
    return [...template.content.childNodes]
  })
}

/** Inserts plain text; it takes the look of the text around it. */
export function insertText(editor: Editor, text: string): void {
  const lines = text.replace(/\r\n?/g, '\n').split('\n')
  insertAtCaret(editor, mark => {
    const looks = looksAt(mark)
    const [first, ...others] = lines.map(line => {
      const content = line && looks(spaced(line))
      return h('p', null, content || h('br'))
    })
    if (!first) return []
    return others.length ? [first, ...others] : [...first.childNodes]
  })
}

/** Every second space of a row as one that isn't swallowed, a tab as four. */
const spaced = (line: string): string => line.replaceAll('\t', '\u00a0'.repeat(4)).replaceAll('  ', ' \u00a0')

/** Dresses a text in the formats that hold where the mark stands. */
function looksAt(mark: Node): (text: string) => Node {
  const formats: Element[] = []
  for (let at = mark.parentElement; at?.matches(FORMATS); at = at.parentElement) formats.push(at)
  return text =>
    formats.reduce<Node>((inner, format) => {
      const outer = format.cloneNode(false)
      outer.appendChild(inner)
      return outer
    }, document.createTextNode(text))
}

function insertAtCaret(editor: Editor, content: (mark: Node) => ChildNode[]): void {
  editor.restoreSel()
  editor.checkpoint()
  const selection = getSelection()
  if (!selection?.rangeCount || !inEditor(editor, selection.anchorNode)) return
  if (!selection.isCollapsed) document.execCommand('delete')

  // Nodes move while blocks are split and joined; the marks keep the places.
  const mark = document.createTextNode('')
  selection.getRangeAt(0).insertNode(mark)
  const nodes = content(mark)
  const end = nodes.some(isBlock) ? insertBlocks(editor.root, mark, nodes) : insertInline(mark, nodes)
  mark.remove()

  const caret = document.createRange()
  caret.setStartAfter(end)
  selection.removeAllRanges()
  selection.addRange(caret)
  editor.lastRange = caret.cloneRange()
  editor.changed()
}

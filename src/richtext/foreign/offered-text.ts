// The plain text on a clipboard. Browsers part copied paragraphs with an empty line that nobody wrote; the markup beside the
// text knows which lines there are.

const PARAGRAPHS = 'p,h1,h2,h3,h4,h5,h6'

export function offeredText(data: DataTransfer): string {
  const text = data.getData('text/plain')
  if (!/\n\r?\n/.test(text)) return text
  const { body } = new DOMParser().parseFromString(data.getData('text/html'), 'text/html')
  for (const mark of body.querySelectorAll('.Apple-interchange-newline')) mark.remove()
  const blocks = [...body.children]
  const isPlain = blocks.length > 0 && blocks.every(block => block.matches(PARAGRAPHS))
  return isPlain ? blocks.map(lineIn).join('\n') : text
}

function lineIn(block: Element): string {
  const keepsSpaces = block instanceof HTMLElement && block.style.whiteSpace.startsWith('pre')
  const text = (node: Node): string => {
    if (node.nodeName === 'BR') return '\n'
    if (node instanceof Text) return keepsSpaces ? node.data : node.data.replace(/\s+/g, ' ')
    return [...node.childNodes].map(text).join('')
  }
  // The last break of a paragraph is not seen.
  const line = text(block).replace(/\n$/, '')
  return keepsSpaces ? line : line.trim()
}

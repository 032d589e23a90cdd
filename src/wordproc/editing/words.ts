// Word counts. Each block is counted once and again only after it changed.
import type { Editor } from './editor'

export interface TextCount {
  words: number
  chars: number
  charsNoSpace: number
  /** Paragraphs, headings, list items and quotations with text. */
  paras: number
}

const PARAGRAPHS = 'p,h1,h2,h3,h4,li,blockquote'

/** Words are runs of letters and digits; apostrophes and hyphens belong to them. */
export const countWords = (text: string): number => text.match(/[\p{L}\p{Nd}'’ʻʼ-]+/gu)?.length ?? 0

const counters = new WeakMap<Editor, () => TextCount[]>()

/** The counts of the whole document. */
export function wordCount(editor: Editor): TextCount {
  let count = counters.get(editor)
  if (!count) counters.set(editor, (count = editor.blocks.memo(countBlock)))
  const sum = { words: 0, chars: 0, charsNoSpace: 0, paras: 0 }
  for (const block of count()) {
    sum.words += block.words
    sum.chars += block.chars
    sum.charsNoSpace += block.charsNoSpace
    sum.paras += block.paras
  }
  return sum
}

function countBlock(node: ChildNode): TextCount {
  const element = node instanceof HTMLElement ? node : null
  // The comment store is never shown, and what isn't shown has no rendered text to count.
  const text = element ? renderedText(element) : (node.nodeValue ?? '')
  const paragraphs = element ? [element, ...element.querySelectorAll<HTMLElement>(PARAGRAPHS)] : []
  return {
    words: countWords(text),
    chars: text.replaceAll('\n', '').length,
    charsNoSpace: text.replace(/\s/g, '').length,
    paras: text.trim()
      ? paragraphs.filter(one => one.matches(PARAGRAPHS) && one.textContent?.trim()).length
      : 0,
  }
}

function renderedText(element: HTMLElement): string {
  // biome-ignore lint/performance/useDomNodeTextContent: line breaks part words, as the reader sees them
  return element.classList.contains('cmt-store') ? '' : element.innerText
}

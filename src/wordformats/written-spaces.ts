// White space as files hold it. The page shows one space where several stand and none at the edges of a line, and
// holds the others as no-break spaces; only one between two words is meant not to break.
import { writtenText } from '../richtext/model/file-marks'
import { nextInLine } from '../richtext/model/lines'

export interface LineSpaces {
  /** The text of the line's next node, as a file holds it. */
  textOf(node: Text): string
  /** Something else came: a space behind a break isn't shown. */
  pass(isBreak: boolean): void
}

const isSpace = (sign: string | undefined): boolean => sign === ' ' || sign === '\u00a0'

export function lineSpaces(): LineSpaces {
  let last: string | undefined = ' '
  let lastChange: Element | null = null
  return {
    textOf(node) {
      const change = node.parentElement?.closest('ins,del') ?? null
      let text = writtenText(node).replace(/[ \t\r\n\f]+/g, ' ')
      // A space in a tracked change may go and leave the one behind it alone between two words, and what somebody
      // inserted is written as it was.
      if (last === ' ' && lastChange === change) text = text.replace(/^ /, '')
      if (!text) return ''
      const before = last
      ;[last, lastChange] = [text.at(-1), change]
      return text.replace(/ *\u00a0[ \u00a0]*/g, (row, at: number) => {
        const isAlone =
          row === '\u00a0' &&
          !isSpace(at > 0 ? text[at - 1] : before) &&
          (at + 1 < text.length || goesOn(node))
        return isAlone ? row : ' '.repeat(row.length)
      })
    },
    pass(isBreak) {
      last = isBreak ? ' ' : undefined
      lastChange = null
    },
  }
}

/** A word or something else to see stands right behind the text. */
function goesOn(text: Text): boolean {
  const next = nextInLine(text)
  return next !== null && next.nodeName !== 'BR' && !/^\s/.test(next.textContent ?? '')
}

// Recognised words as text of their page that nobody sees: it can be selected, copied and found, right where the picture
// shows it.

import { textStore } from '../fonts/embed-text'
import { fileOf } from '../fonts/text-fonts'
import { loadForWriting, pdfWriter } from '../lib/writer'
import { addContent } from '../tools/page-content'

type Vector = [x: number, y: number]

/** A word in the space of its page. */
export interface PlacedWord {
  text: string
  /** Where its baseline begins, how far it reaches, and how high it stands. */
  at: Vector
  along: Vector
  up: Vector
}

/** `pages` has the words by the index of their page. */
export async function withTextLayer(
  bytes: Uint8Array,
  pages: ReadonlyMap<number, readonly PlacedWord[]>,
): Promise<Uint8Array> {
  const writer = await pdfWriter()
  const document = await loadForWriting(bytes)
  const { context } = document
  const store = await textStore(document)
  for (const [index, words] of pages) {
    const fonts = {}
    const operators: string[] = []
    for (const word of words) {
      const line = await store.line(`${writable(word.text)} `, 1)
      const own = line && (await store.line(writable(word.text), 1))
      if (!line || !own?.width) continue
      Object.assign(fonts, line.fonts)
      const [wide, high] = [word.along, word.up].map(([x, y], i) => {
        const part = i === 0 ? own.width : 1
        return `${number(x / part)} ${number(y / part)}`
      })
      operators.push(`${wide} ${high} ${word.at.map(number).join(' ')} Tm ${line.operators}`)
    }
    if (operators.length === 0) continue
    const page = document.getPage(index)
    const { x, y, width, height } = page.getMediaBox()
    const layer = context.flateStream(`BT 3 Tr\n${operators.join('\n')}\nET`, {
      Type: 'XObject',
      Subtype: 'Form',
      BBox: [x, y, x + width, y + height],
      Resources: { Font: fonts },
    })
    const name = page.node.newXObject('KvText', context.register(layer))
    addContent(writer, context, page.node, `${name} Do`)
  }
  store.finish()
  return document.save({ updateFieldAppearances: false })
}

/** Signs that the font lacks are left out, so that the rest of their word can be found. */
const writable = (text: string): string =>
  Array.from(text)
    .filter(sign => fileOf(sign.codePointAt(0) ?? 0))
    .join('')

const number = (value: number): string => value.toFixed(3)

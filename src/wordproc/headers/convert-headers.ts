// Headers and footers turn into another alphabet with the whole text. Page settings are no part of the undo history, so
// these go back when the text is again as it was.
import type { Target } from '../../language/scripts/convert'
import { convertTextNodes } from '../../language/scripts/text-nodes'
import type { TurnBeside } from '../../richtext/language/convert-text'
import { HEADER_TEXTS, type HeaderFooterSettings } from '../../richtext/model/page-settings'
import { textRuns } from '../../richtext/selection/text-runs'
import { h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'

/** A text with the headers that belong to it. */
interface State {
  text: string
  hf: HeaderFooterSettings
}

export function startHeaderConversion(editor: Editor): TurnBeside {
  /** What conversions did in this document. */
  let turns: { before: State; after: State }[] = []
  let turned: { before: State; hf: HeaderFooterSettings } | undefined
  const textNow = () => editor.root.textContent ?? ''
  const put = (hf: HeaderFooterSettings) => {
    editor.settings = { ...editor.settings, hf }
    editor.settingsChanged()
  }

  editor.on('load', () => {
    turns = []
  })
  editor.on('change', ({ fromHistory }) => {
    if (turned) turns.push({ before: turned.before, after: { text: textNow(), hf: turned.hf } })
    turned = undefined
    if (!fromHistory || turns.length === 0) return
    const text = textNow()
    const { hf } = editor.settings
    const back = turns.findLast(({ before, after }) => before.text === text && after.hf === hf)
    const forth = turns.find(({ before, after }) => after.text === text && before.hf === hf)
    const state = back?.before ?? forth?.after
    if (state) put(state.hf)
  })

  return async target => {
    const { hf } = editor.settings
    const converted = hf && (await convertHeaders(hf, target))
    if (!hf || !converted) return undefined
    return () => {
      if (editor.settings.hf !== hf) return
      turned = { before: { text: textNow(), hf }, hf: converted }
      editor.edits.unmarked('beside')
      put(converted)
    }
  }
}

async function convertHeaders(
  hf: HeaderFooterSettings,
  target: Target,
): Promise<HeaderFooterSettings | undefined> {
  const boxes = HEADER_TEXTS.flatMap(name => (hf[name] ? [{ name, box: h('div', { html: hf[name] }) }] : []))
  // Only what is on the page can be converted.
  const root = h('div', { hidden: true }, ...boxes.map(({ box }) => box))
  document.body.append(root)
  try {
    const { write } = await convertTextNodes(textRuns(root), target)
    write()
  } finally {
    root.remove()
  }
  const texts = Object.fromEntries(boxes.map(({ name, box }) => [name, box.innerHTML]))
  const isChanged = boxes.some(({ name, box }) => box.innerHTML !== h('div', { html: hf[name] }).innerHTML)
  return isChanged ? { ...hf, ...texts, turned: [...(hf.turned ?? []), target] } : undefined
}

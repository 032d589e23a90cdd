// A letterhead is often higher than the margin that its file names: other programs let it push the text down.
// Here the margin on the page grows by what is needed, when such a file is opened and when header or page are changed.

import { type PageSettings, pageDims, setMargins } from '../../richtext/model/page-settings'
import { $$, h } from '../../shell/base/dom'
import { fontStack } from '../../shell/ui/fonts'
import type { Editor } from '../editing/editor'
import { changeSettings } from '../layout/page-setup'
import { marginFor } from '../layout/sheets/print-sheets'
import { layoutTabs } from '../layout/tab-stops'
import { fragment } from './fragments'

/** Whatever a margin holds, most of the page is for the text. */
const LARGEST = 0.4

/** Changes the page, and makes room for what its header and footer hold then. */
export async function changePage(editor: Editor, changes: Partial<PageSettings>): Promise<void> {
  const { settings } = editor
  if (changes.hf && textsIn({ ...settings, ...changes }) !== textsIn(settings))
    editor.edits.unmarked('beside')
  changeSettings(editor, changes.margins ? { ...changes, grown: undefined } : changes)
  const { margins, grown } = await withRoomForHeaders(editor, editor.settings)
  if (`${margins}` !== `${editor.settings.margins}`) changeSettings(editor, { margins, grown })
}

/** What headers and footers say, in one. */
function textsIn(settings: PageSettings): string {
  const { firstHeader, firstFooter, evenHeader, evenFooter } = settings.hf ?? {}
  const texts = [
    fragment(settings, 'header'),
    fragment(settings, 'footer'),
    firstHeader,
    firstFooter,
    evenHeader,
    evenFooter,
  ]
  return texts.map(html => h('div', { html: html ?? '' }).textContent.trim()).join('\n')
}

export async function withRoomForHeaders({ wrap }: Editor, settings: PageSettings): Promise<PageSettings> {
  const { hf, font, edges } = settings
  if (!hf) return settings
  const [top, right, bottom, left] = setMargins(settings)
  const [width, height] = pageDims(settings)
  const boxes = [
    [hf.header, hf.firstHeader, hf.evenHeader ?? ''],
    [hf.footer, hf.firstFooter, hf.evenFooter ?? ''],
  ].map(fragments =>
    fragments.map(html => {
      const style = { width: `${width - left - right}px`, visibility: 'hidden', fontFamily: fontStack(font) }
      return h('div', { class: 'page hf', html, style })
    }),
  )
  const all = boxes.flat()
  wrap.append(...all)
  // A picture has no height before it is decoded; a broken one never gets any.
  await Promise.allSettled(all.flatMap(box => $$<HTMLImageElement>('img', box)).map(image => image.decode()))
  for (const root of all) layoutTabs({ root, settings, zoom: 1 })
  const [header = 0, footer = 0] = boxes.map(pair => Math.max(...pair.map(heightOf)))
  for (const box of all) box.remove()
  const grown = (margin: number, content: number, edge?: number) =>
    Math.max(margin, Math.min(marginFor(content, margin, edge), Math.round(height * LARGEST)))
  const [above, below] = [grown(top, header, edges?.[0]), grown(bottom, footer, edges?.[1])]
  return { ...settings, margins: [above, right, below, left], grown: [above - top, below - bottom] }
}

/** The height of its lines: pictures that text flows around and text boxes push nothing down. */
function heightOf(box: HTMLElement): number {
  const blocks = $$<HTMLElement>(':scope > :not(.txbx)', box)
  return Math.max(0, ...blocks.map(({ offsetTop, offsetHeight }) => offsetTop + offsetHeight))
}

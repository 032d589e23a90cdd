// Applies the page settings: paper, margins and default font to the page on the screen, and the rule by which
// the browser prints it when there are no sheets of our own.

import { freshSettings, PAGE_SIZES, type PageSettings, pageDims } from '../../richtext/model/page-settings'
import { $, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { fontStack } from '../../shell/ui/fonts'
import { toast } from '../../shell/ui/toast'
import type { Editor } from '../editing/editor'

/** Room for text on a page. */
export function textHeight({ settings }: Pick<Editor, 'settings'>): number {
  const [top, , bottom] = settings.margins
  return pageDims(settings)[1] - top - bottom
}

/** Labels that the style sheet of the document draws. */
const LABELS = { pb: 'Sahifa uzilishi', fn: 'Sahifa ostidagi izohlar', en: 'Hujjat oxiridagi izohlar' }

/** Settings that are the last thing the user changed. */
const latest = new WeakSet<PageSettings>()

/** Changes page settings for the user. They are no part of the undo history. */
export function changeSettings(editor: Editor, changes: Partial<PageSettings>): void {
  editor.settings = { ...editor.settings, ...changes }
  editor.settingsChanged()
  editor.changed()
  latest.add(editor.settings)
}

export function startPageSetup(editor: Editor): void {
  for (const [name, label] of Object.entries(LABELS))
    document.documentElement.style.setProperty(`--${name}-label`, JSON.stringify(_t(label)))
  editor.on('settings', () => {
    const { root, settings } = editor
    const [width, height] = pageDims(settings)
    const [top, right, bottom, left] = settings.margins
    const lengths = {
      pw: width,
      ph: height,
      mt: top,
      mr: right,
      mb: bottom,
      ml: left,
      ch: textHeight(editor),
    }
    for (const [name, length] of Object.entries(lengths)) root.style.setProperty(`--${name}`, `${length}px`)
    root.style.fontFamily = fontStack(settings.font) || fontStack(freshSettings().font)
    // In px: the browser compares sizes as they are written and repeats in the text what seems to differ.
    root.style.fontSize = `${(settings.fontSize * 96) / 72}px`
    pageStyle().textContent = pageRule(editor)
  })
  // Undo takes back text then, perhaps far away: whoever expected the paper to turn back must learn of it.
  editor.on('change', ({ fromHistory }) => {
    if (latest.delete(editor.settings) && fromHistory)
      toast(_t('Sahifa sozlamalari oʻzgarmadi: bekor qilish faqat matnga taʼsir qiladi'), 4000)
  })
  // A font that arrives late changes lines, tabs and pages as another setting would.
  document.fonts.addEventListener('loadingdone', () => editor.settingsChanged())
}

/** The style element that holds the page rule; print sheets put a rule of their own into it for their time. */
export function pageStyle(): HTMLStyleElement {
  const style = $<HTMLStyleElement>('#pageStyle') ?? h('style', { id: 'pageStyle' })
  if (!style.isConnected) document.head.append(style)
  return style
}

function pageRule({ settings }: Editor): string {
  const known = Object.hasOwn(PAGE_SIZES, settings.size) ? settings.size : 'A4'
  const size = known.startsWith('A') ? known : known.toLowerCase()
  const margins = settings.margins.map(px => `${((px / 96) * 25.4).toFixed(1)}mm`)
  return `@page { size: ${size} ${settings.orient}; margin: ${margins.join(' ')} }`
}

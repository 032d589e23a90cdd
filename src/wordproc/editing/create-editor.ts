// Builds the editor of a page: its text, and what the page around it adds.

import { createSurface } from '../../richtext/create-surface'
import { freshSettings, type PageSettings } from '../../richtext/model/page-settings'
import { type Breath, inTurns } from '../../shell/base/breath'
import { createEvents } from '../../shell/base/events'
import { _t } from '../../shell/texts/translate'
import { pause } from '../../workspace/bounded'
import type { Editor, EditorEvents } from './editor'

export interface EditorElements {
  root: HTMLElement
  desk: HTMLElement
  wrap: HTMLElement
}

/** Signs that tell in which scripts a text is written. */
const SAMPLE = 5000
/** A font that takes longer, in ms, isn't waited for. */
const PATIENCE = 300

/** Brings in the font of the page itself, if the suite has it. */
async function pageFont(root: HTMLElement, text: string): Promise<void> {
  const { fontSize, fontFamily } = getComputedStyle(root)
  for (const family of fontFamily.split(','))
    if ((await document.fonts.load(`${fontSize} ${family}`, text)).length > 0) return
}

export function createEditor({ root, desk, wrap }: EditorElements): Editor {
  Object.assign(root, { role: 'textbox', ariaMultiLine: 'true', ariaLabel: _t('Hujjat matni') })
  const events = createEvents<EditorEvents>()
  const surface = createSurface({ root, desk, events })
  const editor: Editor = Object.assign(surface, {
    wrap,
    settings: freshSettings(),
    zoom: 1,
    pageStarts: [0],
    pageCounts: [],
    on: events.on,
    open(html: string, settings: PageSettings) {
      editor.settings = settings
      editor.load(html)
    },
    async openLong(html: string, settings: PageSettings, breath: Breath) {
      editor.settings = settings
      editor.settingsChanged()
      // All lines are at least as high as those of this font: coming later, it would have the whole text laid out anew.
      const font = pageFont(editor.root, html.slice(0, SAMPLE)).catch(() => {})
      await Promise.race([font, pause(PATIENCE)])
      await inTurns(editor.loadInSteps(html), breath)
    },
    settingsChanged: () => events.emit('settings'),
    pagesChanged: () => events.emit('pages'),
  })
  events.on('load', editor.settingsChanged)
  return editor
}

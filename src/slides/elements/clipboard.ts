// Copying and pasting elements and slides: within the page, between windows, and texts and pictures from anywhere.

import { hasParagraphs, type TableElement, type TextElement } from '../../deck/elements'
import {
  cleanClip,
  clipOfEls,
  clipOfSlides,
  type SlidesClip,
  unpackClip,
} from '../../deck/elements/clipboard'
import { cloneEls, cloneSlide } from '../../deck/elements/copies'
import { newTable } from '../../deck/elements/new-elements'
import { removeEls } from '../../deck/elements/stacking'
import { uid } from '../../deck/ids'
import { dims } from '../../deck/size'
import { parasText } from '../../deck/text/paragraphs'
import { settleSlide } from '../../deck/themes/change-theme'
import { offeredText } from '../../richtext/foreign/offered-text'
import { insertText } from '../../richtext/input/insert-content'
import { paste as pasteIntoText, readClipboard } from '../../richtext/paste/clipboard-commands'
import { tellPasteKeys } from '../../richtext/paste/paste-keys'
import { COMMON } from '../../shell/frame/common-commands'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { readTable } from '../../workbook/clipboard/html-table'
import { type CommandTable, notTyping, run } from '../stage/commands'
import type { Stage } from '../stage/stage'
import type { TextEditing } from '../text/edit-text'
import { addEls } from './add-elements'
import { insertImageFile } from './pictures/insert-picture'

const TYPE = 'application/x-kelvara-slides'
/** Lists of slides: what is copied there is the slide. */
const SLIDE_LISTS = '#thumbs, #sorter'
/** Some systems send no event after Ctrl+V; the others do within this time, in ms. */
const EVENT_COMES = 60

/** `chosen` names the slides that are copied as a whole. */
export function startClipboard(
  stage: Stage,
  typing: TextEditing,
  chosen: () => readonly number[],
): CommandTable {
  /** What was copied last on this page, and the plain text of it that went to the system's clipboard. */
  let clip: SlidesClip | undefined
  let plain = ''
  let pasteEvents = 0
  /** The slides of this deck that were ever copied. */
  const copied = new Set<string>()

  /** Takes the selected elements, or the slides; false when there is nothing to take. */
  function copy(slides: boolean): boolean {
    const { els } = stage.selection
    if (slides && !els.length && !stage.master) {
      const slides = chosen().flatMap(at => stage.deck.slides[at] ?? [])
      clip = clipOfSlides(stage.deck, slides)
      for (const { id } of slides) copied.add(id)
      plain = ' '
    } else if (els.length) {
      clip = clipOfEls(stage.deck, els)
      const texts = els.filter(hasParagraphs).map(el => parasText(el.paras))
      // Never empty: some systems forget the other types then.
      plain = texts.join('\n') || ' '
    } else return false
    return true
  }
  function cut(): void {
    if (clip?.kind === 'els') {
      removeEls(stage.slide, stage.selection.ids)
      stage.changed('slide')
    } else run(stage, 'delSlide')
  }
  const inList = (): boolean => Boolean(document.activeElement?.closest(SLIDE_LISTS))
  function fill(event: ClipboardEvent): void {
    event.clipboardData?.setData(TYPE, JSON.stringify(clip))
    event.clipboardData?.setData('text/plain', plain)
    event.preventDefault()
    windows.postMessage({ clip, plain })
  }
  /** Buttons are given no clipboard to fill; the browser has to be asked for one. */
  function tellSystem(): void {
    let isTold = false
    const tell = (event: ClipboardEvent) => {
      isTold = true
      event.stopImmediatePropagation()
      fill(event)
    }
    document.addEventListener('copy', tell, true)
    document.execCommand('copy')
    document.removeEventListener('copy', tell, true)
    if (!isTold) void navigator.clipboard?.writeText(plain).catch(() => {})
  }
  // A button may read only texts and pictures from the system, so other windows are told what was copied.
  const windows = new BroadcastChannel('kelvara-slides-copied')
  windows.addEventListener('message', ({ data }: MessageEvent<{ clip: unknown; plain: string }>) => {
    clip = cleanClip(data.clip)
    plain = data.plain
  })

  function put(found = clip): void {
    if (!found) return
    if (found.kind === 'els') addEls(stage, cloneEls(unpackClip(stage.deck, found)))
    else if (!stage.master) {
      const slides = [unpackClip(stage.deck, found)].flat()
      const at = Math.max(...chosen()) + 1
      for (const slide of slides) if (!copied.has(slide.id)) settleSlide(stage.deck, slide, at - 1)
      stage.deck.slides.splice(at, 0, ...slides.map(cloneSlide))
      stage.changed('slides', { cur: at })
    }
  }
  function take(data: DataTransfer): void {
    const own = cleanClip(parsed(data.getData(TYPE)))
    const text = offeredText(data)
    const picture = pictureIn(data)
    const table = text !== plain && tableIn(stage, data)
    if (own) put(own)
    else if (table) addEls(stage, [table])
    else if (picture) void insertImageFile(stage, picture)
    else if (text.trim() && text !== plain) addEls(stage, [textBox(stage, text)])
    else put()
  }
  /** Text that is being typed takes plain text; a picture stands beside it. */
  function takeInText(data: DataTransfer): void {
    const picture = pictureIn(data)
    const text = offeredText(data)
    if (picture && !text) {
      stage.hooks.endText()
      void insertImageFile(stage, picture)
    } else if (typing.open) insertText(typing.open.surface, text)
    else document.execCommand('insertText', false, text)
  }

  const isOurs = ({ defaultPrevented, target }: ClipboardEvent): boolean =>
    !defaultPrevented && !(target instanceof Element && target.closest('input, select, textarea, .modal'))

  for (const name of ['copy', 'cut'] as const)
    document.addEventListener(name, event => {
      if (!isOurs(event) || !notTyping(stage) || (name === 'cut' && stage.hooks.readOnly())) return
      if (!copy(inList())) return
      if (name === 'cut') cut()
      fill(event)
    })
  document.addEventListener('paste', event => {
    pasteEvents++
    if (!isOurs(event) || !event.clipboardData || stage.hooks.readOnly()) return
    event.preventDefault()
    if (notTyping(stage)) take(event.clipboardData)
    else takeInText(event.clipboardData)
  })
  // The browser would open what is dropped in place of the deck.
  for (const name of ['dragover', 'drop'] as const)
    document.addEventListener(name, event => {
      const { dataTransfer } = event
      if (event.defaultPrevented || !dataTransfer?.types.includes('Files')) return
      event.preventDefault()
      const picture = name === 'drop' && !stage.hooks.readOnly() && pictureIn(dataTransfer)
      if (picture) void insertImageFile(stage, picture)
    })
  stage.onKey('Ctrl+V', () => {
    const before = pasteEvents
    const late = () => pasteEvents === before && !stage.hooks.readOnly() && put()
    if (notTyping(stage)) setTimeout(late, EVENT_COMES)
    return false
  })

  return {
    copy: {
      ...COMMON.copy,
      inReadOnly: true,
      duringEdit: true,
      run() {
        if (!notTyping(stage)) document.execCommand('copy')
        else if (copy(inList())) {
          tellSystem()
          toast(_t('Nusxalandi'))
        }
      },
    },
    cut: {
      ...COMMON.cut,
      duringEdit: true,
      run() {
        if (!notTyping(stage)) document.execCommand('cut')
        else if (copy(inList())) {
          cut()
          tellSystem()
        }
      },
    },
    paste: {
      ...COMMON.paste,
      duringEdit: true,
      async run() {
        if (typing.open) return pasteIntoText(typing.open.surface)
        const data = await readClipboard().catch(() => undefined)
        // An own format of another window is hidden from buttons.
        const isReadable = data && Boolean(clip || offeredText(data).trim() || data.files.length)
        if (isReadable) take(data)
        else if (clip) put()
        else tellPasteKeys(_t('Qoʻyish uchun Ctrl+V tugmasini bosing'))
      },
    },
    duplicate: {
      label: 'Nusxasini yaratish',
      icon: 'duplicate',
      keys: 'Ctrl+D',
      keysWhen: notTyping,
      run: () => addEls(stage, cloneEls(stage.selection.els, 20)),
    },
    copySlide: {
      label: 'Slayddan nusxa olish',
      icon: 'copy',
      inReadOnly: true,
      run() {
        stage.selection.select(null)
        if (!copy(true)) return
        tellSystem()
        toast(_t('Slayd nusxalandi'))
      },
    },
  }
}

const pictureIn = (data: DataTransfer): File | undefined =>
  [...data.files].find(file => file.type.startsWith('image/'))

function parsed(text: string): unknown {
  try {
    return text ? JSON.parse(text) : undefined
  } catch {
    // Another program's data under our name: the plain text beside it will do.
    return undefined
  }
}

/** The height that a row needs in letters of the usual size. */
const LEAST_HIGH = 40

/** Cells of a workbook or of a document are a table here too. */
function tableIn({ deck, slide }: Stage, data: DataTransfer): TableElement | undefined {
  const html = data.getData('text/html')
  const cells = readTable(html)
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  for (const part of body.querySelectorAll('table, style')) part.remove()
  // A text with a table in it is more than that.
  if (body.textContent?.trim()) return undefined
  const columns = Math.max(0, ...(cells?.rows ?? []).map(row => row.length))
  if (!cells || cells.rows.length * columns < 2) return undefined
  const looks: NonNullable<TableElement['cs']> = {}
  const table = newTable(deck, slide, { rows: cells.rows.length, columns })
  for (const [r, row] of cells.rows.entries())
    for (const [c, { text, style }] of row.entries()) {
      const line = table.rows[r]
      if (line) line[c] = text
      if (style?.al && style.al !== 'left') looks[`${r},${c}`] = { al: style.al === 'right' ? 'r' : 'c' }
    }
  if (Object.keys(looks).length > 0) table.cs = looks
  // Long lists stay on the slide.
  const high = table.h / cells.rows.length
  if (high < LEAST_HIGH) table.fs = Math.max(8, Math.round(high * 0.4))
  table.merge = cells.merges.map(({ r1, c1, r2, c2 }) => [r1, c1, r2 - r1 + 1, c2 - c1 + 1])
  return table
}

/** A line is a paragraph. */
function textBox({ deck }: Stage, text: string): TextElement {
  const [width, height] = dims(deck)
  return {
    id: uid(),
    type: 'text',
    x: Math.round(0.1 * width),
    y: Math.round(0.3 * height),
    w: Math.round(0.8 * width),
    h: 120,
    paras: text.split(/\r\n?|\n/).map(t => ({ runs: t ? [{ t }] : [] })),
  }
}

// Copying and pasting elements and slides: within the page, between windows, and texts and pictures from anywhere.

import { hasParagraphs, type SlideElement } from '../../deck/elements'
import {
  cleanClip,
  clipOfEls,
  clipOfSlides,
  type SlidesClip,
  unpackClip,
} from '../../deck/elements/clipboard'
import { cloneEls, cloneSlide } from '../../deck/elements/copies'
import { removeEls } from '../../deck/elements/stacking'
import { paragraphText, parasText } from '../../deck/text/paragraphs'
import { settleSlide } from '../../deck/themes/change-theme'
import type { Deck } from '../../deck/types'
import { offeredText } from '../../richtext/foreign/offered-text'
import { insertText } from '../../richtext/input/insert-content'
import { paste as pasteIntoText, readClipboard } from '../../richtext/paste/clipboard-commands'
import { tellPasteKeys } from '../../richtext/paste/paste-keys'
import { h } from '../../shell/base/dom'
import { COMMON } from '../../shell/frame/common-commands'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { type CommandTable, notTyping, run } from '../stage/commands'
import type { Stage } from '../stage/stage'
import type { TextEditing } from '../text/edit-text'
import { addEls, addsLater } from './add-elements'
import { picturesIn, tableIn, textBox } from './foreign-content'
import { insertImageFile } from './pictures/insert-picture'

const TYPE = 'application/x-kelvara-slides'
/** By this the page knows its own markup again. */
const OWN_MARK = 'data-slide-elements'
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
  let markup = ''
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
      markup = ''
    } else if (els.length) {
      clip = clipOfEls(stage.deck, els)
      const texts = els.filter(hasParagraphs).map(el => parasText(el.paras))
      // Never empty: some systems forget the other types then.
      plain = texts.join('\n') || ' '
      markup = markupOf(stage.deck, els)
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
    if (markup) event.clipboardData?.setData('text/html', markup)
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
    const html = data.getData('text/html')
    const text = offeredText(data)
    // Some systems forget the type of ours.
    const isOurs = html.includes(OWN_MARK) || (!html && text.trim() === plain.trim())
    const table = isOurs ? undefined : tableIn(stage, data)
    if (own) put(own)
    else if (table) addEls(stage, [table])
    else if (isOurs && clip && !data.files.length) put()
    else void addContent(data.files.length ? '' : text, picturesIn(data))
  }
  /** Pictures stand below the text that they came with. */
  async function addContent(text: string, pictures: readonly File[]): Promise<void> {
    const box = text.trim() ? textBox(stage, text) : undefined
    if (box) addEls(stage, [box])
    let top = box && box.y + box.h
    const add = addsLater(stage)
    for (const picture of pictures) top = await insertImageFile(stage, picture, top, add)
  }
  /** Text that is being typed takes plain text; a picture stands beside it. */
  function takeInText(data: DataTransfer): void {
    const pictures = picturesIn(data)
    const text = offeredText(data)
    if (pictures.length && !text.trim()) {
      stage.hooks.endText()
      void addContent('', pictures)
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
      if (name === 'drop' && !stage.hooks.readOnly()) void addContent('', picturesIn(dataTransfer))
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
        const isReadable = data && Boolean(clip || offeredText(data).trim() || picturesIn(data).length)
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

/** The same for other programs and editors, when there are pictures among them; else the plain text says all. */
function markupOf(deck: Deck, els: readonly SlideElement[]): string {
  if (!els.some(({ type }) => type === 'image')) return ''
  const parts = els.flatMap(el => {
    const address = el.type === 'image' ? (deck.media[el.media ?? ''] ?? el.src) : undefined
    if (address) return [h('img', { src: address, width: Math.round(el.w), height: Math.round(el.h) })]
    return hasParagraphs(el) ? (el.paras ?? []).map(paragraph => h('p', null, paragraphText(paragraph))) : []
  })
  return h('div', { [OWN_MARK]: '' }, parts).outerHTML
}

function parsed(text: string): unknown {
  try {
    return text ? JSON.parse(text) : undefined
  } catch {
    // Another program's data under our name: the plain text beside it will do.
    return undefined
  }
}

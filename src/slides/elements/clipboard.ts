// Copying and pasting elements and slides: within the page, between windows, and plain text from anywhere.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { hasParagraphs, type TextElement } from '../model/deck/elements'
import { uid } from '../model/deck/ids'
import { dims } from '../model/deck/size'
import { cleanClip, clipOfEls, type SlidesClip, unpackClip } from '../model/elements/clipboard'
import { cloneEls, cloneSlide } from '../model/elements/copies'
import { removeEls } from '../model/elements/stacking'
import { parasText } from '../model/text/paragraphs'
import { type CommandTable, notTyping } from '../stage/commands'
import type { Stage } from '../stage/stage'
import { addEls } from './add-elements'
import { insertImageFile } from './pictures'

const TYPE = 'application/x-kelvara-slides'

export function startClipboard(stage: Stage): CommandTable {
  /** What was copied last on this page. */
  let clip: SlidesClip | undefined

  function copy(): boolean {
    const { els } = stage.selection
    if (els.length) clip = clipOfEls(stage.deck, els)
    return els.length > 0
  }
  function cut(): void {
    if (!copy()) return
    removeEls(stage.slide, stage.selection.ids)
    stage.changed('slide')
  }
  function paste(pasted = clip): void {
    if (!pasted) return
    if (pasted.kind === 'els') addEls(stage, cloneEls(unpackClip(stage.deck, pasted)))
    else if (!stage.master) {
      stage.deck.slides.splice(stage.cur + 1, 0, cloneSlide(unpackClip(stage.deck, pasted)))
      stage.changed('slides', { cur: stage.cur + 1 })
    }
  }

  const isOurs = (event: ClipboardEvent): boolean =>
    notTyping(stage) &&
    !event.defaultPrevented &&
    !(event.target instanceof Element && event.target.closest('input, select, textarea, .modal'))

  for (const name of ['copy', 'cut'] as const)
    document.addEventListener(name, event => {
      const { els } = stage.selection
      if (!isOurs(event) || !els.length || (name === 'cut' && stage.hooks.readOnly())) return
      const texts = els.filter(hasParagraphs).map(el => parasText(el.paras))
      if (name === 'cut') cut()
      else copy()
      event.clipboardData?.setData(TYPE, JSON.stringify(clip))
      // Never empty: some systems forget the other types then.
      event.clipboardData?.setData('text/plain', texts.join('\n') || ' ')
      event.preventDefault()
    })
  document.addEventListener('paste', event => {
    if (!isOurs(event) || !event.clipboardData || stage.hooks.readOnly()) return
    event.preventDefault()
    const own = cleanClip(parsed(event.clipboardData.getData(TYPE)))
    const text = event.clipboardData.getData('text/plain')
    const picture = [...event.clipboardData.files].find(file => file.type.startsWith('image/'))
    if (own) paste(own)
    else if (picture) void insertImageFile(stage, picture)
    else if (text.trim()) addEls(stage, [textBox(stage, text)])
    else paste()
  })

  return {
    copy: {
      label: 'Nusxa olish',
      icon: 'copy',
      keys: 'Ctrl+C',
      keysIn: 'browser',
      inReadOnly: true,
      duringEdit: true,
      run() {
        if (!notTyping(stage)) document.execCommand('copy')
        else if (copy()) toast(_t('Nusxalandi'))
      },
    },
    cut: {
      label: 'Kesish',
      icon: 'cut',
      keys: 'Ctrl+X',
      keysIn: 'browser',
      duringEdit: true,
      run() {
        if (notTyping(stage)) cut()
        else document.execCommand('cut')
      },
    },
    paste: { label: 'Qoʻyish', icon: 'paste', keys: 'Ctrl+V', keysIn: 'browser', run: () => paste() },
    duplicate: {
      label: 'Nusxasini yaratish',
      icon: 'duplicate',
      keys: 'Ctrl+D',
      keysWhen: notTyping,
      run: () => addEls(stage, cloneEls(stage.selection.els, 20)),
    },
  }
}

function parsed(text: string): unknown {
  try {
    return text ? JSON.parse(text) : undefined
  } catch {
    // Another program's data under our name: the plain text beside it will do.
    return undefined
  }
}

/** A line is a paragraph. */
function textBox({ deck }: Stage, text: string): TextElement {
  const [width, height] = dims(deck)
  return {
    ...{ id: uid(), type: 'text', x: Math.round(0.1 * width), y: Math.round(0.3 * height) },
    ...{ w: Math.round(0.8 * width), h: 120 },
    paras: text.split(/\r\n?|\n/).map(t => ({ runs: t ? [{ t }] : [] })),
  }
}

// Tracked changes on the page: the switch, the way from change to change, and decisions about them.
import { inEditor } from '../../richtext/surface/primitives'
import type { Off } from '../../shell/base/events'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { ensureAuthor, fmtWhen } from '../comments/reviewer'
import type { MenuPart } from '../context-menu'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { changeSettings } from '../layout/page-setup'
import { CHANGES, changeAround, changesOf } from './changes'
import { hideWhileCopied } from './copied-text'
import { decide } from './decide'
import { createGuard } from './guard-changes'
import { decideMargins, marginChanges } from './margin-changes'
import { withOtherHalf } from './moved-text'
import { createRecorder } from './record-edits'

/**
 * Tracks changes while the settings of the document say so. Otherwise nothing here hears of the text, unless it holds
 * changes beside which somebody may write.
 */
export function startReview(editor: Editor): CommandTable {
  let offs: Off[] = []
  let watching: 'track' | 'guard' | undefined
  const follow = () => {
    const { track = false } = editor.settings
    document.body.classList.toggle('tracking', track)
    editor.root.toggleAttribute('data-recorded', track)
    const wanted = track ? 'track' : editor.root.querySelector(CHANGES) ? 'guard' : undefined
    if (wanted === watching) return
    watching = wanted
    for (const off of offs) off()
    offs = wanted
      ? [hideWhileCopied(editor), editor.onEdit((track ? createRecorder : createGuard)(editor))]
      : []
  }
  editor.on('settings', follow)
  editor.refresh({ delay: 250, run: follow })
  follow()

  editor.root.addEventListener(
    'mouseover',
    ({ target }) => {
      const change = target instanceof Element ? changeAround(target) : null
      if (!change || change.title) return
      const { a: author, d: time } = change.dataset
      const kind = change.localName === 'ins' ? _t('Qoʻshilgan##change') : _t('Oʻchirilgan##change')
      change.title = [`${kind}: ${author ?? ''}`, fmtWhen(time)].filter(Boolean).join(', ')
      change.addEventListener('mouseleave', () => change.removeAttribute('title'), { once: true })
    },
    { signal: editor.signal },
  )
  return commands(follow)
}

const commands = (follow: () => void): CommandTable => ({
  trackToggle: {
    label: 'Tuzatishlarni kuzatish',
    short: 'Tuzatishlarni\nkuzatish',
    tip: 'Yozilgan va oʻchirilgan matn rang bilan belgilanadi; keyin qabul qilish yoki rad etish mumkin',
    icon: 'track',
    keys: 'Ctrl+Shift+E',
    keysIn: 'page',
    on: editor => editor.settings.track === true,
    run: editor => switchTracking(editor, follow),
  },
  revPrev: { label: 'Oldingi tuzatish', icon: 'prev', run: editor => goToChange(editor, -1) },
  revNext: { label: 'Keyingi tuzatish', icon: 'next', run: editor => goToChange(editor, 1) },
  revAccept: {
    label: 'Qabul\nqilish',
    icon: 'check',
    menu: editor => [
      {
        label: _t('Shu tuzatishni qabul qilish'),
        icon: 'check',
        action: () => decideCurrent(editor, true),
      },
      { label: _t('Hammasini qabul qilish'), icon: 'check', action: () => decideAll(editor, true) },
    ],
  },
  revReject: {
    label: 'Rad\netish',
    icon: 'close',
    menu: editor => [
      { label: _t('Shu tuzatishni rad etish'), icon: 'close', action: () => decideCurrent(editor, false) },
      { label: _t('Hammasini rad etish'), icon: 'close', action: () => decideAll(editor, false) },
    ],
  },
})

async function switchTracking(editor: Editor, follow: () => void): Promise<void> {
  if (!editor.settings.track) await ensureAuthor(editor)
  editor.settings.track = !editor.settings.track
  follow()
  editor.changed()
  editor.showStates(true)
  toast(
    editor.settings.track
      ? _t(
          'Tuzatishlarni kuzatish yoqildi: yozilgan va oʻchirilgan matn belgilanadi, koʻrinish (shrift, tekislash) belgilanmaydi',
        )
      : _t('Tuzatishlarni kuzatish oʻchirildi'),
  )
}

/** The change around the caret. */
function currentChange(editor: Editor): HTMLElement | null {
  const change = changeAround(editor.lastRange?.startContainer ?? null)
  return inEditor(editor, change) ? change : null
}

function goToChange(editor: Editor, direction: 1 | -1): void {
  const changes = changesOf(editor)
  if (changes.length === 0) {
    toast(
      marginChanges(editor) > 0
        ? _t('Tuzatishlar faqat kolontitullarda. Ularni «Hammasini …» bilan qabul yoki rad eting.')
        : _t('Tuzatishlar yoʻq'),
    )
    return
  }
  const around = currentChange(editor)
  // Before its first letter the caret has yet to come to it.
  const current = around && direction > 0 && isBefore(editor.lastRange, around) ? null : around
  let index = current ? changes.indexOf(current) + direction : nextIndex(editor, changes)
  if (!current && direction < 0) index--
  select(editor, changes[(index + changes.length) % changes.length])
}

function isBefore(caret: Range | null, change: HTMLElement): boolean {
  if (!caret?.collapsed) return false
  const between = caret.cloneRange()
  between.setStart(change, 0)
  return !between.toString()
}

function nextIndex({ lastRange }: Editor, changes: readonly HTMLElement[]): number {
  const next = lastRange
    ? changes.findIndex(change => lastRange.comparePoint(change, change.childNodes.length) >= 0)
    : 0
  return Math.max(0, next)
}

function select(editor: Editor, change: HTMLElement | undefined): void {
  if (!change) return
  const range = document.createRange()
  range.selectNodeContents(change)
  editor.lastRange = range
  editor.restoreSel()
  change.scrollIntoView({ block: 'center' })
}

function decideCurrent(editor: Editor, accept: boolean): void {
  const { lastRange } = editor
  const changes = changesOf(editor)
  const touched = lastRange?.collapsed === false && changes.find(change => lastRange.intersectsNode(change))
  const change = currentChange(editor) ?? (touched || undefined)
  if (!change) {
    goToChange(editor, 1)
    return
  }
  const decided = withOtherHalf(editor, change)
  const next = changes.slice(changes.indexOf(change)).find(one => !decided.includes(one))
  settleChanges(editor, decided, accept)
  if (next?.isConnected) select(editor, next)
}

function settleChanges(editor: Editor, changes: readonly HTMLElement[], accept: boolean): void {
  editor.checkpoint()
  const { lastRange, root } = editor
  const { startContainer: text, startOffset } = lastRange ?? {}
  decide(editor, changes, accept)
  // Text that stays is taken out of its mark, and the caret goes with it.
  if (lastRange && text instanceof Text && root.contains(text))
    lastRange.setStart(text, Math.min(startOffset ?? 0, text.length))
  lastRange?.collapse(true)
  root.normalize()
  if (root.contains(document.activeElement)) editor.restoreSel()
  editor.changed()
}

function decideAll(editor: Editor, accept: boolean): void {
  const changes = changesOf(editor)
  const n = changes.length + marginChanges(editor)
  if (n === 0) {
    toast(_t('Tuzatishlar yoʻq'))
    return
  }
  if (changes.length > 0) settleChanges(editor, changes, accept)
  decideMargins(editor, accept)
  if (accept) changeSettings(editor, { looksAccepted: true })
  toast(accept ? _t('{n} ta tuzatish qabul qilindi', { n }) : _t('{n} ta tuzatish rad etildi', { n }))
}

/** Rows of the context menu on a change. */
export const changeItems: MenuPart = (editor, { target }) => {
  const change = changeAround(target)
  if (!change) return []
  return [
    {
      label: _t('Tuzatishni qabul qilish'),
      icon: 'check',
      action: () => settleChanges(editor, withOtherHalf(editor, change), true),
    },
    {
      label: _t('Tuzatishni rad etish'),
      icon: 'close',
      action: () => settleChanges(editor, withOtherHalf(editor, change), false),
    },
  ]
}

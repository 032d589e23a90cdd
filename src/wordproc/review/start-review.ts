// Tracked changes on the page: the switch, the way from change to change, and decisions about them.
import { dropFormerLook, formerLooksIn } from '../../richtext/model/former-looks'
import type { Off } from '../../shell/base/events'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { ensureAuthor, fmtWhen } from '../comments/reviewer'
import type { MenuPart } from '../context-menu'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { changeSettings } from '../layout/page-setup'
import { createLookGuard, RECORDED } from './changed-looks'
import { CHANGES, changeAround, changesOf } from './changes'
import { hideWhileCopied } from './copied-text'
import { decide } from './decide'
import { createGuard } from './guard-changes'
import { decideMargins, marginChanges, marginLooks } from './margin-changes'
import { withOtherHalf } from './moved-text'
import { createRecorder } from './record-edits'

/**
 * Tracks changes while the settings of the document say so. Otherwise nothing here hears of the text, unless it holds
 * changes beside which somebody may write.
 */
export function startReview(editor: Editor): CommandTable {
  // The functions that end the current watchers, and beside them the factories from which those
  // watchers were made. Both are replaced together in `follow`, which compares factories because
  // the watchers themselves are new objects each time.
  let offs: Off[] = []
  let watching: readonly unknown[] = []
  // Brings the watchers in line with the settings and the content. It runs at the start, on every
  // change of settings, from the delayed refresh and right after the switch, so a run that finds
  // nothing new has to leave things as they are.
  const follow = () => {
    const { track = false } = editor.settings
    document.body.classList.toggle('tracking', track)
    editor.root.toggleAttribute('data-recorded', track)
    // Recorder and guard exclude each other: the guard comes in only without tracking, and only
    // where the text holds changes. A factory that isn't needed shows up as null here and is
    // filtered out.
    const watchers = [
      track ? createRecorder : editor.root.querySelector(CHANGES) && createGuard,
      // It parts what the others mark.
      editor.root.querySelector(RECORDED) && createLookGuard,
    ].filter(watcher => watcher !== null)
    // No factory occurs twice, so equal length and membership mean the same set. Without this
    // return each refresh would build a new recorder, and what the old one had noted between
    // `place` and `insert` would be lost.
    if (watchers.length === watching.length && watchers.every(create => watching.includes(create))) return
    watching = watchers
    // The old watchers end before new ones begin, otherwise two of them would hear the same edit.
    for (const off of offs) off()
    offs = watchers.map(create => editor.onEdit(create(editor)))
    // Its way to end it goes into `offs` as well, so it stops with the watchers beside which it
    // was started.
    if (watchers.some(create => create !== createLookGuard)) offs.push(hideWhileCopied(editor))
  }
  editor.on('settings', follow)
  // The first change can come into the text, or the last one go, without any change of settings.
  editor.refresh({ delay: 250, run: follow })
  follow()

  editor.root.addEventListener(
    'mouseover',
    ({ target }) => {
      const change = target instanceof Element ? changeAround(target) : null
      // The event comes again for every element within the change; a title that is set means that
      // the work is done.
      if (!change || change.title) return
      const { a: author, d: time } = change.dataset
      const kind = change.localName === 'ins' ? _t('Qoʻshilgan##change') : _t('Oʻchirilgan##change')
      change.title = [`${kind}: ${author ?? ''}`, fmtWhen(time)].filter(Boolean).join(', ')
      // The title stays out of the document once the pointer has left, and the next visit builds
      // it anew from the current author and time.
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

/**
 * The author is asked for only on the way to tracking, and before the flag turns: should that
 * fail, nothing is switched. The flag is read again after the wait. `follow` is called directly,
 * so the watchers are in place before the states are shown.
 */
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

/** Changes of text and of looks, in the order of the text. */
function placesOf(editor: Editor): HTMLElement[] {
  // An element that contains another counts as preceding it, so an outer change sorts before an
  // inner one. Without looks nothing is sorted, which relies on `changesOf` giving the order of
  // the text.
  const [changes, looks] = [changesOf(editor), formerLooksIn(editor.root)]
  const isBehind = (one: Node, other: Node) =>
    one.compareDocumentPosition(other) & Node.DOCUMENT_POSITION_PRECEDING ? 1 : -1
  return looks.length > 0 ? [...changes, ...looks].sort(isBehind) : changes
}

/** The innermost of them around the caret. */
function placeAround({ lastRange }: Editor, places: readonly HTMLElement[]): HTMLElement | undefined {
  // The way leads upwards from the start of the selection, so the first hit is the innermost.
  const known = new Map<Node, HTMLElement>(places.map(place => [place, place]))
  for (let node = lastRange?.startContainer ?? null; node; node = node.parentNode)
    if (known.has(node)) return known.get(node)
  return undefined
}

function goToChange(editor: Editor, direction: 1 | -1): void {
  const places = placesOf(editor)
  if (places.length === 0) {
    toast(
      marginChanges(editor) > 0
        ? _t('Tuzatishlar faqat kolontitullarda. Ularni «Hammasini …» bilan qabul yoki rad eting.')
        : _t('Tuzatishlar yoʻq'),
    )
    return
  }
  const around = placeAround(editor, places)
  // Before its first letter the caret has yet to come to it.
  const current = around && direction > 0 && isBefore(editor.lastRange, around) ? undefined : around
  // From a change around the caret it is one step on. Otherwise `nextIndex` gives the first change
  // that doesn't end before the caret: forward takes it, backward the one before it. With three
  // changes and the caret before all of them, backward gives -1, and (-1 + 3) % 3 is 2, the last
  // one.
  let index = current ? places.indexOf(current) + direction : nextIndex(editor, places)
  if (!current && direction < 0) index--
  select(editor, places[(index + places.length) % places.length])
}

/**
 * True when no text lies between the start of the change and the caret. A selection is never
 * before it, so a change that `select` has just marked is left by the next step forward.
 */
function isBefore(caret: Range | null, change: HTMLElement): boolean {
  if (!caret?.collapsed) return false
  const between = caret.cloneRange()
  between.setStart(change, 0)
  return !between.toString()
}

function nextIndex({ lastRange }: Editor, changes: readonly HTMLElement[]): number {
  // `comparePoint` gives -1 for an end that lies before the selection, 0 within it and 1 behind
  // it.
  const next = lastRange
    ? changes.findIndex(change => lastRange.comparePoint(change, change.childNodes.length) >= 0)
    : 0
  // Behind the last change `findIndex` gives -1. Made 0, it leads forward to the first change and
  // backward, after one is taken off, round to the last.
  return Math.max(0, next)
}

function select(editor: Editor, change: HTMLElement | undefined): void {
  if (!change) return
  const range = document.createRange()
  // The range starts in the element itself, not in its text. By that `decideCurrent` knows a place
  // to which somebody went.
  range.selectNodeContents(change)
  editor.lastRange = range
  editor.restoreSel()
  change.scrollIntoView({ block: 'center' })
  // Nothing marks it on the page.
  if (!change.matches(CHANGES)) toast(_t('Bu yerda koʻrinish (shrift, tekislash) oʻzgartirilgan'))
}

/**
 * Decides one change and goes on to the next. A place that was selected as a whole wins, then a
 * change of text at the caret or in the selection, then a change of looks. Where there is none, it
 * only walks to the next change, so that nothing is decided unseen.
 */
function decideCurrent(editor: Editor, accept: boolean): void {
  const { lastRange } = editor
  const places = placesOf(editor)
  const touched = (some: readonly HTMLElement[]) =>
    placeAround(editor, some) ??
    (lastRange?.collapsed === false ? some.find(place => lastRange.intersectsNode(place)) : undefined)
  // Looks that were changed may have changed text within them, which comes first where nobody went to the looks.
  const isAt = (place: HTMLElement) => lastRange?.collapsed === false && lastRange.startContainer === place
  const change =
    places.find(isAt) ?? touched(places.filter(place => place.matches(CHANGES))) ?? touched(places)
  if (!change) {
    goToChange(editor, 1)
    return
  }
  const isLook = !change.matches(CHANGES)
  if (isLook && !accept) {
    toast(looksStay())
    return
  }
  const decided = isLook ? [change] : withOtherHalf(editor, change)
  // Looked up before the decision, while the places still stand in the document. Those decided
  // along with this one are passed over, and behind the last change the search doesn't start again
  // from the top.
  const next = places.slice(places.indexOf(change)).find(one => !decided.includes(one))
  if (isLook) settleChanges(editor, [], true, decided)
  else settleChanges(editor, decided, accept)
  // The decision may have taken the next place out of the document too, for instance one nested in
  // what went.
  if (next?.isConnected) select(editor, next)
  else if (isLook) toast(_t('{n} ta tuzatish qabul qilindi', { n: 1 }))
}

const looksStay = (): string =>
  _t(
    'Koʻrinishga (shrift, tekislash) kiritilgan tuzatishlar rad etilmaydi: ular faylda qayd etilganicha qoladi',
  )

/** Looks that somebody changed are only accepted. */
function settleChanges(
  editor: Editor,
  changes: readonly HTMLElement[],
  accept: boolean,
  looks: readonly HTMLElement[] = [],
): void {
  editor.checkpoint()
  looks.forEach(dropFormerLook)
  const { lastRange, root } = editor
  // Noted before the decision, because a live range moves its ends to the parent when their text
  // node is taken out or moved.
  const { startContainer: text, startOffset } = lastRange ?? {}
  decide(editor, changes, accept)
  // Text that stays is taken out of its mark, and the caret goes with it.
  if (lastRange && text instanceof Text && root.contains(text))
    lastRange.setStart(text, Math.min(startOffset ?? 0, text.length))
  lastRange?.collapse(true)
  // Joins the texts that lie side by side once their marks are gone. The caret is set before this,
  // since the range follows its text through the joining.
  root.normalize()
  // The selection is put back only where the text has the focus, so that a decision made elsewhere
  // doesn't pull the focus over.
  if (root.contains(document.activeElement)) editor.restoreSel()
  editor.changed()
}

/**
 * Counts first and decides afterwards, since the counts come from marks that the decision removes.
 * Two changes of text, one in the margins, one look and kept former pages make 5 when accepted.
 * Rejected they make 3, and the message adds that looks stay.
 */
function decideAll(editor: Editor, accept: boolean): void {
  const changes = changesOf(editor)
  const looks = formerLooksIn(editor.root)
  const hasFormerPages = editor.settings.formerPages === 'kept'
  const others = looks.length + marginLooks(editor) + Number(hasFormerPages)
  const n = changes.length + marginChanges(editor) + (accept ? others : 0)
  const stay = !accept && others > 0 ? looksStay() : ''
  if (n === 0) {
    toast(stay || _t('Tuzatishlar yoʻq'))
    return
  }
  // With changes in the margins alone the text gets no checkpoint and the caret keeps its place.
  if (changes.length > 0 || (accept && looks.length > 0))
    settleChanges(editor, changes, accept, accept ? looks : [])
  decideMargins(editor, accept)
  if (accept && hasFormerPages) changeSettings(editor, { formerPages: 'accepted' })
  const done = accept ? _t('{n} ta tuzatish qabul qilindi', { n }) : _t('{n} ta tuzatish rad etildi', { n })
  toast([done, stay].filter(Boolean).join('. '))
}

/** Rows of the context menu on a change. */
export const changeItems: MenuPart = (editor, { target }) => {
  // Goes by the element that was clicked, not by the caret as `decideCurrent` does. Outside a
  // change the menu gets no rows from here.
  const change = changeAround(target)
  if (!change) return []
  return [
    {
      label: _t('Tuzatishni qabul qilish'),
      icon: 'check',
      // The other half is looked up on the click, not when the menu opens.
      action: () => settleChanges(editor, withOtherHalf(editor, change), true),
    },
    {
      label: _t('Tuzatishni rad etish'),
      icon: 'close',
      action: () => settleChanges(editor, withOtherHalf(editor, change), false),
    },
  ]
}

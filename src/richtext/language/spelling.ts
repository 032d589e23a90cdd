// The spell check of the open document: when to check, the marks on the screen, the field in the status bar.
// Marks are highlights, no elements: the document stays as it is.
import { checkCounted, clearCache, isEnabled, setEnabled } from '../../language/spelling/document-check'
import { isReady } from '../../language/spelling/speller'
import { whenIdle } from '../../shell/base/breath'
import { $ } from '../../shell/base/dom'
import { showText } from '../../shell/frame/status-bar'
import { perf } from '../../shell/start/performance-mode'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { isPainting } from '../format/painter'
import { showRange } from '../selection/show-range'
import { blockOf } from '../surface/primitives'
import type { TextCommands, TextSurface } from '../surface/text-surface'
import { correctionMenu } from './correction-menu'
import { type Mark, watchMarks } from './marks'

/**
 * The key in the browser's highlight registry. Surfaces on one page look it up in sharedHighlight
 * and so add their ranges to the same highlight.
 */
const HIGHLIGHT = 'misspelt'
/** A new document settles first. */
const AFTER_OPENING = 400
const AFTER_OFFLINE = 200
const AFTER_CHECK = 300
/** A check that takes longer than this says so. */
const SLOW_CHECK = 250

/** Tells how the check stands. */
export type SayResult = (text: string, look?: 'ok' | 'bad') => void

/** Starts the spell check and returns its commands. It reports in the status bar, unless told otherwise. */
export function startSpelling(surface: TextSurface, say: SayResult = showInStatusBar): TextCommands {
  const marks = watchMarks(surface)
  const highlight = sharedHighlight()
  let on = isEnabled()
  // The marks as last painted. Clicks, the next-error command and the cleanup work from this list,
  // so it has to match what this surface has in the shared highlight.
  let shown: readonly Mark[] = []
  let running = false
  let again = false
  /** The last check failed: what it said stays. */
  let failed = false
  let timer = 0

  // Brings the highlight up to date by difference. With a and b shown and b and c due, delete
  // finds b in the old set and leaves it alone, c is added, and a, the one left over, is removed.
  // Marks are compared as objects, not by their words. While a check runs or after one failed, the
  // status text stays, because the marks alone can't tell a result then.
  const paint = () => {
    if (!highlight) return
    const before = new Set(shown)
    shown = on ? marks.now() : []
    for (const mark of shown) if (!before.delete(mark)) highlight.add(mark.range)
    for (const { range } of before) highlight.delete(range)
    if (!on) say('')
    else if (running || failed) return
    else if (shown.length > 0) say(_t('Imlo: {n} ta xato', { n: shown.length }), 'bad')
    else if (marks.isForeign()) say(onlyUzbek())
    else say(`${_t('Imlo: xato yoʻq')} ✓`, 'ok')
  }
  const renew = async () => {
    if (await marks.renew()) paint()
  }

  // Only one check runs at a time. Calls that come while the speller is asked just set again, so
  // however many there are, one more check follows, and it gathers the words anew.
  const check = async () => {
    if (!on) return
    if (running) {
      again = true
      return
    }
    const words = marks.words()
    // An empty page needs no dictionary.
    if (words.size === 0 && !isReady()) {
      failed = false
      return renew()
    }
    running = true
    // The message is handed to say by the timer itself. An answer within the 250 ms clears the
    // timer below, and the status bar doesn't flicker.
    const slow = setTimeout(say, SLOW_CHECK, _t('Imlo tekshirilmoqda...'))
    try {
      await checkCounted(words)
      failed = false
    } catch (error) {
      failed = true
      say(...failureText(error))
    }
    clearTimeout(slow)
    // This has to come before renew: paint reports no result while running is set.
    running = false
    await renew()
    if (again) checkSoon(AFTER_CHECK)
    again = false
  }
  // Shares its timer with checkOpened, so a later request replaces one that is still waiting.
  const checkSoon = (delay: number) => {
    clearTimeout(timer)
    timer = window.setTimeout(check, delay)
  }
  /** The dictionary takes time that a text still needs while it is being laid out. */
  const checkOpened = () => {
    clearTimeout(timer)
    // When the delay is over the timer calls whenIdle with check as its argument. Clearing the
    // timer stops only the wait before that.
    timer = window.setTimeout(whenIdle, AFTER_OPENING, check)
  }

  const openMenu = (mark: Mark, changed: () => unknown = renew) =>
    correctionMenu(surface, mark, { withClipboard: false, changed })
  // Highlights have no elements that could receive a click, so the pointer is compared with the
  // boxes of the painted ranges. A word broken over two lines has several boxes, hence some. The
  // block is tested first, which spares measuring marks elsewhere.
  const markAt = ({ target, clientX: x, clientY: y }: MouseEvent) => {
    const block = target instanceof Element ? (blockOf(surface, target) ?? target) : null
    return shown.find(
      ({ range }) =>
        block?.contains(range.startContainer) &&
        [...range.getClientRects()].some(
          box => x >= box.left && x <= box.right && y >= box.top && y <= box.bottom,
        ),
    )
  }

  const toggle = () => {
    on = !on
    setEnabled(on)
    surface.showStates(true)
    if (on && !highlight) toast(_t('Bu brauzer xatolarni belgilashni qoʻllab-quvvatlamaydi'))
    else toast(on ? _t('Imlo tekshiruvi yoqildi') : _t('Imlo tekshiruvi oʻchirildi'))
    // Switched off, paint is enough: it takes the due marks as an empty list, removes the painted
    // ones and empties the status.
    if (on) void check()
    else paint()
  }
  // Takes the first mark that ends after the start of the last range but doesn't start where it
  // starts. With marks at 0–4 and 10–14, a last range of 0–4 leads to the second, and 10–14 finds
  // none and wraps to the first. A caret inside a wrong word finds that word itself.
  const next = () => {
    const place = surface.lastRange
    const isNext = ({ range }: Mark) =>
      !place ||
      (range.compareBoundaryPoints(Range.START_TO_END, place) > 0 &&
        range.compareBoundaryPoints(Range.START_TO_START, place) !== 0)
    const mark = shown.find(isNext) ?? shown[0]
    if (!mark && on) return toast(marks.isForeign() ? onlyUzbek() : _t('Imlo xatolari topilmadi'))
    if (!mark) return toast(_t('Imlo tekshiruvi oʻchirilgan'))
    // A clone, because the callback below collapses lastRange; the mark's own range would
    // otherwise shrink to nothing in the highlight.
    surface.lastRange = mark.range.cloneRange()
    surface.restoreSel()
    showRange(surface, mark.range)
    openMenu(mark, () => {
      // A word that stays as it is isn't left chosen: the next letter would replace it.
      surface.lastRange?.collapse(false)
      surface.restoreSel()
      return renew()
    })
  }

  // The highlight is shared, so only the ranges of this surface are taken out instead of clearing
  // it.
  surface.signal.addEventListener('abort', () => {
    clearTimeout(timer)
    for (const { range } of shown) highlight?.delete(range)
  })
  // A text may have been there before its tools.
  if (surface.root.textContent?.trim()) checkOpened()
  surface.on('load', () => {
    $('#stSpell')?.setAttribute('data-cmd', 'spellNext')
    checkOpened()
  })
  surface.refresh({ delay: perf('spellPaint', 150), while: () => on, run: paint })
  surface.refresh({ delay: perf('spellDelay', 1200), while: () => on, run: check })
  // A check that failed for lack of a connection is made up for here; check itself returns at once
  // when spelling is off.
  addEventListener('online', () => checkSoon(AFTER_OFFLINE), { signal: surface.signal })
  surface.root.addEventListener(
    'click',
    event => {
      if (event.ctrlKey || event.metaKey || event.shiftKey || isPainting(surface)) return
      // Dragging over text also ends in a click. Only a collapsed selection counts, so selecting a
      // marked word opens no menu.
      const mark = getSelection()?.isCollapsed && markAt(event)
      if (mark) openMenu(mark)
    },
    { signal: surface.signal },
  )
  surface.root.addEventListener(
    'contextmenu',
    event => {
      const mark = markAt(event)
      if (!mark) return
      // The browser's menu is held back only over a mark. Ours then offers the clipboard entries
      // too, which the menu of a plain click leaves out.
      event.preventDefault()
      correctionMenu(surface, mark, { x: event.clientX, withClipboard: true, changed: renew })
    },
    { signal: surface.signal },
  )

  return {
    spellToggle: {
      label: 'Imlo tekshiruvi',
      short: 'Imlo\ntekshiruvi',
      tip: 'Imlo tekshiruvi (xato soʻzlar tagiga qizil chiziq)',
      icon: 'spell',
      inReadOnly: true,
      on: () => on,
      run: toggle,
    },
    spellNext: {
      label: 'Keyingi xato',
      short: 'Keyingi\nxato',
      icon: 'nexterr',
      inReadOnly: true,
      run: next,
    },
    spellRecheck: {
      label: 'Qayta tekshirish',
      short: 'Qayta\ntekshirish',
      icon: 'rotCw',
      inReadOnly: true,
      run() {
        clearCache()
        void check()
      },
    },
    spellSettings: {
      label: 'Sozlamalar',
      icon: 'settings',
      inReadOnly: true,
      async run() {
        const { settingsDialog } = await import('../../language/spelling/settings-dialog')
        if (await settingsDialog()) void check()
      },
    },
  }
}

/**
 * A function, so that the text is translated when it is shown and not once at loading.
 */
const onlyUzbek = () => _t('Imlo: faqat oʻzbekcha matn tekshiriladi')

const showInStatusBar: SayResult = (text, look = undefined) => {
  showText('stSpell', text)
  const field = $('#stSpell')
  const classes = ['st-click', 'st-spell', look].filter(Boolean).join(' ')
  // Writes the class only when it differs, since paint reports again and again with the same
  // result.
  if (field && field.className !== classes) field.className = classes
}

/** One for all texts of the page; undefined where the browser can't mark words. */
function sharedHighlight(): Highlight | undefined {
  if (!globalThis.Highlight) return undefined
  const highlight = CSS.highlights.get(HIGHLIGHT) ?? new Highlight()
  CSS.highlights.set(HIGHLIGHT, highlight)
  return highlight
}

/**
 * Returns the arguments for say. An error without a known code gets the last text, which promises
 * a check once the internet is back; the online listener starts it.
 */
function failureText(error: unknown): Parameters<SayResult> {
  const code = error instanceof Error && 'code' in error ? error.code : undefined
  if (code === 'NO_TOKEN') return [_t('Imlo oʻchiq')]
  if (code === 'HTTP_401' || code === 'HTTP_403') return [_t('Imlo: xizmat kaliti yaroqsiz'), 'bad']
  return [_t('Imlo: internet ulanganda tekshiriladi')]
}

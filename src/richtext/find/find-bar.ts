// The bar above the page that finds and replaces. The focus stays in its fields while it goes from match to
// match: the match is marked in the document and becomes the remembered selection.
import { COMMON } from '../../shell/frame/common-commands'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { replaceText } from '../input/put-text'
import { keepSelection } from '../selection/keep-selection'
import { caretAt } from '../selection/select'
import { showRange } from '../selection/show-range'
import { rangeOf, selectedRuns, textOf } from '../selection/text-runs'
import type { KeepVersion, TextCommands, TextSurface } from '../surface/text-surface'
import { createFindBar, findOption } from './bar'
import { countBefore, findMatches, isOutdated, type Match, replaceMatches } from './matches'
import { replacementFor, searchFor } from './search-pattern'

/** Longer selections are no search text. */
const LONGEST_WISH = 100
const MARK = 'found'
/** All matches, marked while the word is typed. */
const HITS = 'hits'
/** After changes of the text the matches are looked for anew. */
const REST = 300

/** Builds the bar and returns the commands that open it. `keep` stores a version of the document. */
export function startFind(surface: TextSurface, keep: KeepVersion): TextCommands {
  const matchCase = findOption('findCase', _t('Katta-kichik harfni farqlash'))
  const wholeWord = findOption('findWord', _t('Faqat butun soʻz'))
  const pattern = findOption('findRe', _t('Maxsus andoza'), {
    title: _t('Masalan: [0-9]+ — istalgan son. Almashtirishda $1, $2 — qavs ichidagi qismlar'),
  })
  const bar = createFindBar([matchCase, wholeWord, pattern], {
    next: () => go(1),
    previous: () => go(-1),
    replaceOne: () => replaceOne(),
    replaceAll: () => replaceAll(),
    close: () => close(),
  })
  const { text, replacement, count } = bar
  // Read from the fields at each call, so that no copy can fall behind what the user sees.
  const wish = () => ({
    text: text.value,
    matchCase: matchCase.box.checked,
    wholeWord: wholeWord.box.checked,
    isPattern: pattern.box.checked,
  })
  let matches: Match[] = []
  /** The match that was visited last; -1 when the list is new. */
  let current = -1

  // Renews `matches` and forgets the visited one. The message is returned and not shown, because
  // the refresh after a change of the text shows it only in some cases.
  const search = (): string => {
    matches = []
    current = -1
    try {
      if (text.value) matches = findMatches(surface, searchFor(wish()))
    } catch {
      return _t('Andozada xato')
    } finally {
      // Runs after a failed pattern as well: the list is empty by then, so the marks of the
      // previous search disappear.
      showHits(bar.element.hidden ? [] : matches)
    }
    if (!text.value) return ''
    return matches.length > 0 ? _t('{n} ta##found', { n: matches.length }) : _t('Topilmadi')
  }
  const run = () => say(search())
  const say = (message: string) => {
    count.textContent = message
  }

  /** Of the first match behind a place, or of the last one before it. */
  const indexFrom = (place: Range | null, direction: 1 | -1) =>
    (place ? countBefore(matches, place) : 0) - (direction > 0 ? 0 : 1)
  // Moves `current` one match on and shows it. A new list has no visited match, so the first step
  // is counted from the remembered selection.
  const go = (direction: 1 | -1) => {
    if (matches.length === 0) run()
    current = current < 0 ? indexFrom(surface.lastRange, direction) : current + direction
    // `current` may be one step outside the list here. Of 3 matches, 3 % 3 gives the first, and -1
    // % 3 stays -1, which `at` takes as the last.
    const next = matches.at(current % matches.length)
    if (next && isOutdated(next)) {
      run()
      // The new search starts from the edge of the last selection that lies in the direction of
      // travel, so that the same match isn't met again. It is a clone because collapsing would
      // change the remembered range itself.
      const shown = surface.lastRange?.cloneRange() ?? null
      shown?.collapse(direction < 0)
      current = indexFrom(shown, direction)
    }
    if (matches.length === 0) return
    // Brings the index back into the list for good: of 3 matches, -1 becomes 2 and 3 becomes 0.
    current = (current + matches.length) % matches.length
    const match = matches[current]
    if (!match) return
    select(rangeOf(match.pieces))
    say(`${current + 1} / ${matches.length}`)
  }
  const select = (range: Range) => {
    surface.lastRange = range
    // With the focus in the text the match can be truly selected. From the bar's fields that would
    // take the focus away, so there the match is only painted.
    if (surface.root.contains(document.activeElement)) surface.restoreSel()
    else if (globalThis.Highlight) {
      const mark = new Highlight(range)
      // Above the marks of all matches, which keep the default priority of 0.
      mark.priority = 1
      CSS.highlights.set(MARK, mark)
    }
    showRange(surface, range)
  }

  // Replaces only a match that is being shown and is still the remembered selection; otherwise the
  // press merely leads to the next match. The caret is put behind the new text before the search
  // is repeated, so `go` continues after it and doesn't find the replacement itself.
  const replaceOne = () => {
    const match = matches[current]
    const isSelected =
      match && !isOutdated(match) && surface.lastRange && isSame(surface.lastRange, rangeOf(match.pieces))
    if (isSelected && surface.root.isContentEditable) {
      surface.checkpoint()
      const news = replacementFor(match.found, replacement.value, wish().isPattern)
      surface.lastRange = caretAt(...replaceText(surface, match.pieces, news))
      surface.changed()
      run()
    }
    go(1)
  }
  const replaceAll = () => {
    // Searches first, so that the list fits the text as it is now. A faulty pattern leaves it
    // empty, and nothing is stored or changed.
    run()
    if (matches.length === 0 || !surface.root.isContentEditable) return
    // Not waited for: a version that can't be stored is logged and doesn't stop the replacement.
    keep('Hammasini almashtirishdan oldin').catch(error => console.error('No version was kept', error))
    surface.checkpoint()
    const { isPattern } = wish()
    keepSelection(surface, () =>
      replaceMatches(surface, matches, ({ found }) => replacementFor(found, replacement.value, isPattern)),
    )
    surface.changed()
    // Taken before the next search puts another list in place of this one.
    const n = matches.length
    run()
    toast(_t('{n} ta almashtirildi', { n }))
  }

  const open = (withReplacement: boolean) => {
    // Has to come before the focus moves to the search field. A selection is taken over only if it
    // is a single run and shorter than the limit; otherwise the former search text stays.
    if (surface.root.contains(document.activeElement)) {
      const [run, ...more] = selectedRuns(surface)
      const selected = run?.map(textOf).join('') ?? ''
      if (selected && more.length === 0 && selected.length < LONGEST_WISH) text.value = selected
    }
    bar.element.hidden = false
    bar.replaceRow.hidden = !withReplacement
    text.focus()
    text.select()
    run()
  }
  // `restoreSel` gives the focus back to the text and selects the match visited last, since
  // `select` made it the remembered range.
  const close = () => {
    bar.element.hidden = true
    showHits([])
    surface.restoreSel()
  }

  surface.desk.before(bar.element)
  surface.signal.addEventListener('abort', () => bar.element.remove())
  surface.refresh({
    delay: REST,
    while: () => !bar.element.hidden,
    run() {
      const before = matches.length
      const count = search()
      // If the number is unchanged, a position such as "2 / 3" stays readable while the text is
      // edited.
      if (matches.length !== before) say(count)
    },
  })
  // Once the text has the focus, the browser draws the selection itself and the painted mark has
  // to go.
  surface.root.addEventListener('focus', () => globalThis.CSS?.highlights?.delete(MARK), {
    signal: surface.signal,
  })
  text.addEventListener('input', run)
  for (const option of [matchCase, wholeWord, pattern]) option.box.addEventListener('change', run)
  return {
    find: {
      ...COMMON.find,
      label: 'Topish',
      alsoKeys: ['Ctrl+Shift+F'],
      inReadOnly: true,
      run: () => open(false),
    },
    replace: {
      label: 'Topish va almashtirish',
      short: 'Almashtirish',
      icon: 'replace',
      keys: 'Ctrl+H',
      alsoKeys: ['Ctrl+Shift+H'],
      keysIn: 'page',
      run: () => open(true),
    },
  }
}

/** Drawn over the text, which stays as it is. */
function showHits(matches: readonly Match[]): void {
  // One range for each piece, so a match cut up by formatting gets several. They are static: the
  // browser needn't adjust them at every edit, and the next search replaces them all.
  const ranges = matches.flatMap(({ pieces }) =>
    pieces.map(
      ({ node, start, end }) =>
        new StaticRange({ startContainer: node, startOffset: start, endContainer: node, endOffset: end }),
    ),
  )
  // One by one: of many arguments a call would run out of room.
  const hits = globalThis.Highlight && new Highlight()
  for (const range of ranges) hits?.add(range)
  if (hits) CSS.highlights.set(HITS, hits)
}

const isSame = (one: Range, other: Range) =>
  one.compareBoundaryPoints(Range.START_TO_START, other) === 0 &&
  one.compareBoundaryPoints(Range.END_TO_END, other) === 0

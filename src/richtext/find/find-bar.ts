// The bar above the page that finds and replaces. The focus stays in its fields while it goes from match to
// match: the match is marked in the document and becomes the remembered selection.
import { _t } from '../../shell/texts/translate'
import { type Attributes, h } from '../../shell/ui/dom'
import { icon } from '../../shell/ui/icons'
import { toast } from '../../shell/ui/toast'
import { keepSelection } from '../selection/keep-selection'
import { showRange } from '../selection/show-range'
import { selectedRuns, textOf } from '../selection/text-runs'
import type { KeepVersion, TextCommands, TextSurface } from '../surface/text-surface'
import { countBefore, findMatches, type Match, rangeOf, replaceMatches } from './matches'
import { replacementFor, searchFor } from './search-pattern'

/** Longer selections are no search text. */
const LONGEST_WISH = 100
const MARK = 'found'

/** Builds the bar and returns the commands that open it. `keep` stores a version of the document. */
export function startFind(surface: TextSurface, keep: KeepVersion): TextCommands {
  const bar = buildBar()
  const { text, replacement, count } = bar
  let matches: Match[] = []
  /** The match that was visited last; -1 when the list is new. */
  let current = -1

  const run = () => {
    matches = []
    current = -1
    if (!text.value) return say('')
    try {
      matches = findMatches(surface, searchFor(bar.wish()))
    } catch {
      return say(_t('Andozada xato'))
    }
    say(matches.length > 0 ? _t('{n} ta##found', { n: matches.length }) : _t('Topilmadi'))
  }
  const say = (message: string) => {
    count.textContent = message
  }

  /** Of the first match behind a place, or of the last one before it. */
  const indexFrom = (place: Range | null, direction: 1 | -1) =>
    (place ? countBefore(matches, place) : 0) - (direction > 0 ? 0 : 1)
  const go = (direction: 1 | -1) => {
    if (matches.length === 0) run()
    current = current < 0 ? indexFrom(surface.lastRange, direction) : current + direction
    if (isOutdated(matches.at(current % matches.length))) {
      run()
      const shown = surface.lastRange?.cloneRange() ?? null
      shown?.collapse(direction < 0)
      current = indexFrom(shown, direction)
    }
    if (matches.length === 0) return
    current = (current + matches.length) % matches.length
    const match = matches[current]
    if (!match) return
    select(rangeOf(match))
    say(`${current + 1} / ${matches.length}`)
  }
  const select = (range: Range) => {
    surface.lastRange = range
    if (surface.root.contains(document.activeElement)) surface.restoreSel()
    else globalThis.CSS?.highlights?.set(MARK, new Highlight(range))
    showRange(surface, range)
  }

  const replaceOne = () => {
    const match = matches[current]
    const selected = surface.lastRange
    const isSelected =
      match &&
      !isOutdated(match) &&
      selected?.startContainer === match.node &&
      selected.endContainer === match.node &&
      selected.startOffset === match.start &&
      selected.endOffset === match.end
    if (isSelected && surface.root.isContentEditable) {
      const { node, start, end, found } = match
      const news = replacementFor(found, replacement.value, bar.wish().isPattern)
      surface.checkpoint()
      node.replaceData(start, end - start, news)
      const behind = document.createRange()
      behind.setStart(node, start + news.length)
      surface.lastRange = behind
      surface.changed()
      run()
    }
    go(1)
  }
  const replaceAll = () => {
    run()
    if (matches.length === 0 || !surface.root.isContentEditable) return
    keep('Hammasini almashtirishdan oldin').catch(error => console.error('No version was kept', error))
    surface.checkpoint()
    const { isPattern } = bar.wish()
    keepSelection(surface, () =>
      replaceMatches(matches, ({ found }) => replacementFor(found, replacement.value, isPattern)),
    )
    surface.changed()
    const n = matches.length
    run()
    toast(_t('{n} ta almashtirildi', { n }))
  }

  const open = (withReplacement: boolean) => {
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
  const close = () => {
    bar.element.hidden = true
    surface.restoreSel()
  }

  surface.desk.before(bar.element)
  surface.root.addEventListener('focus', () => globalThis.CSS?.highlights?.delete(MARK), {
    signal: surface.signal,
  })
  text.addEventListener('input', run)
  bar.element.addEventListener('change', event => event.target !== text && run())
  bar.element.addEventListener('keydown', event => {
    if (event.isComposing) return
    if (event.key === 'Escape') close()
    else if (event.key === 'Enter' && event.target === text) go(event.shiftKey ? -1 : 1)
    else if (event.key === 'Enter' && event.target === replacement) replaceOne()
    else return
    event.preventDefault()
  })
  const presses: Record<string, () => void> = {
    findPrev: () => go(-1),
    findNext: () => go(1),
    findClose: close,
    replaceOne,
    replaceAll,
  }
  bar.element.addEventListener('click', event => {
    if (event.target instanceof Element) presses[event.target.closest('button')?.id ?? '']?.()
  })
  return {
    find: {
      label: 'Topish',
      icon: 'search',
      keys: 'Ctrl+F',
      alsoKeys: ['Ctrl+Shift+F'],
      keysIn: 'page',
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

/** The text was changed since it was searched. */
const isOutdated = (match: Match | undefined) =>
  match !== undefined && !(match.node.isConnected && match.node.data === match.text)

function buildBar() {
  const field = (id: string, placeholder: string) =>
    h('input', {
      id,
      class: 'inp',
      placeholder,
      'aria-label': placeholder,
      autocomplete: 'off',
      spellcheck: 'false',
    })
  const press = (id: string, name: string, title: string) =>
    h('button', { type: 'button', class: 'btn', id, title, 'aria-label': title, html: icon(name) })
  const option = (id: string, label: string, more?: Attributes) => {
    const box = h('input', { type: 'checkbox', id })
    return { box, label: h('label', { class: 'choice', ...more }, box, label) }
  }
  const text = field('findInput', _t('Topish...'))
  const replacement = field('replaceInput', _t('Almashtirish...'))
  const count = h('output', { id: 'findCount' })
  const matchCase = option('findCase', _t('Katta-kichik harfni farqlash'))
  const wholeWord = option('findWord', _t('Faqat butun soʻz'))
  const isPattern = option('findRe', _t('Maxsus andoza'), {
    title: _t('Masalan: [0-9]+ — istalgan son. Almashtirishda $1, $2 — qavs ichidagi qismlar'),
  })
  const replaceRow = h(
    'div',
    { id: 'replaceRow', class: 'replace-row' },
    replacement,
    h('button', { type: 'button', class: 'pbtn', id: 'replaceOne' }, _t('Almashtirish')),
    h('button', { type: 'button', class: 'pbtn', id: 'replaceAll' }, _t('Hammasini')),
  )
  // Tab leads from field to field; the style sheet puts the second row below.
  const element = h(
    'div',
    { id: 'findBar', class: 'findbar no-print', role: 'search', hidden: true },
    text,
    replaceRow,
    press('findPrev', 'up', _t('Oldingisi')),
    press('findNext', 'down', _t('Keyingisi')),
    count,
    h('div', { class: 'find-options' }, matchCase.label, wholeWord.label, isPattern.label),
    press('findClose', 'close', _t('Yopish')),
  )
  const wish = () => ({
    text: text.value,
    matchCase: matchCase.box.checked,
    wholeWord: wholeWord.box.checked,
    isPattern: isPattern.box.checked,
  })
  return { element, replaceRow, text, replacement, count, wish }
}

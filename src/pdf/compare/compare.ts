// Compares the open document with an earlier version of it. The changes stand in the side panel and are marked on the pages,
// until other bytes are shown.

import { changedWords } from '../../shell/base/changed-words'
import { $, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { pickFiles } from '../../workspace/files/pick-files'
import { readFile } from '../file/opening/read-file'
import { type PageText, pageTextOf } from '../find/page-text'
import type { Search } from '../find/search'
import type { SidePanel } from '../find/side-panel'
import { marksOn } from '../find/text-marks'
import { readText } from '../lib/page-text'
import type { PdfCommands } from '../screen/commands'
import type { PdfScreen } from '../screen/screen'
import { type Progress, progress } from '../tools/progress'
import type { PageBox } from '../view/view'

const TITLE = 'Ikki PDFʼni solishtirish'
/** A row of the panel shows no more words than this; the list no more rows. */
const WORDS = 30
const ROWS = 1000

interface Word {
  text: string
  /** The page from 1, and the place in its text. */
  n: number
  from: number
}

interface Shown {
  /** The name of the earlier file. */
  name: string
  /**
   * Places count in the text of page n of the open document, with `to` just past the last letter.
   * An empty `came` means that words were only taken out.
   */
  changes: { n: number; from: number; to: number; gone: string; came: string }[]
}

/**
 * compare() makes the result, and fill(), paint() and the rows all work from the one `shown` kept
 * in this closure, so a row and its mark on the page agree by their index.
 */
export function startCompare(
  screen: PdfScreen,
  search: Search,
  side: SidePanel,
  afterChoice: () => void,
): PdfCommands {
  let shown: Shown | undefined
  // The panel entry is added once, with the first result, and stays after closing; fill()
  // therefore has to cope with an empty `shown`.
  let isAdded = false

  async function compare(): Promise<void> {
    const { file } = screen
    if (!file) return
    const [picked] = await pickFiles('application/pdf,.pdf')
    if (!picked) return
    const stop = new AbortController()
    let step: Progress | undefined
    try {
      const old = await readFile(new Uint8Array(await picked.arrayBuffer()), undefined, picked.name)
      if (!old) return
      step = progress(_t(TITLE), { cancel: () => stop.abort() })
      // One bar runs over both files: with 10 old pages and 12 open ones, page 3 of the open file
      // is step 13 of 22.
      const all = old.pdf.numPages + file.pdf.numPages
      const words = async (count: number, before: number, textOf: (n: number) => Promise<PageText>) => {
        const found: Word[] = []
        for (let n = 1; n <= count; n++) {
          // Cancelling takes effect between two pages; the throw ends in the catch below, which
          // stays silent for it.
          stop.signal.throwIfAborted()
          step?.set(before + n, all)
          found.push(...wordsOf(await textOf(n), n))
        }
        return found
      }
      // The earlier file is needed for its words alone, so it is destroyed as soon as they are
      // read or reading fails. The open document stays with the screen.
      const then = await words(old.pdf.numPages, 0, async n =>
        pageTextOf(await readText(await old.pdf.getPage(n))),
      ).finally(() => old.pdf.loadingTask.destroy())
      const now = await words(file.pdf.numPages, old.pdf.numPages, search.textOf)
      step.close()
      // Without words on one side everything on the other would count as changed, so a message is
      // shown instead. If another file was opened meanwhile the result is dropped, because its
      // places would not fit the new pages.
      if (then.length === 0 || now.length === 0) await sayWithoutText()
      else if (screen.file === file) show({ name: picked.name, changes: changesOf(then, now) })
    } catch (error) {
      if (stop.signal.aborted) return
      console.warn('The files were not compared', error)
      toast(_t('Solishtirib boʻlmadi: {err}', { err: (error as Error).message }), 5000)
    } finally {
      step?.close()
    }
  }

  function show(result: Shown | undefined): void {
    shown = result
    if (result && !isAdded) {
      isAdded = true
      side.add({ name: 'compare', label: _t('Solishtirish'), icon: 'compareP', show: fill })
    }
    if (result) side.open('compare')
    else side.refresh()
    for (const page of screen.view.pages) if (page.texts) paint(page)
  }

  function fill(body: HTMLElement): void {
    if (!shown) {
      body.replaceChildren(
        h(
          'p',
          { class: 'side-hint' },
          _t('Solishtirish yopildi. Uni «Aylantirish» boʻlimidan qayta boshlang.'),
        ),
      )
      return
    }
    const { name, changes } = shown
    const title =
      changes.length > 0 ? _t('{n} ta oʻzgarish', { n: changes.length }) : _t('Matnda oʻzgarish yoʻq')
    body.replaceChildren(
      h('h4', null, title),
      h('p', { class: 'side-hint compared' }, _t('«{name}» bilan solishtirildi', { name })),
      h('button', { type: 'button', class: 'pbtn compared', onclick: () => show(undefined) }, _t('Yopish')),
      ...changes.slice(0, ROWS).map(row),
      changes.length > ROWS
        ? h('p', { class: 'side-hint' }, _t('Birinchi {n} ta koʻrsatildi', { n: ROWS }))
        : '',
    )
  }

  function row({ n, gone, came }: Shown['changes'][number], index: number): HTMLElement {
    const go = () => {
      const page = screen.view.pages[n - 1]
      // The list is cut at its end only, so `index` is the same number that paint() wrote into
      // data-change. A page not yet painted has no mark, and then the view goes to the page.
      const mark = page && $(`.changed[data-change="${index}"]`, page.element)
      if (mark) mark.scrollIntoView({ block: 'center' })
      else screen.view.goTo(n)
      afterChoice()
    }
    return h(
      'button',
      { type: 'button', class: 'side-row', onclick: go },
      h('small', null, _t('{n}-sahifa', { n })),
      h('span', null, gone && h('del', null, gone), gone && came && ' ', came && h('ins', null, came)),
    )
  }

  function paint(page: PageBox): void {
    // Taking the old layer away first lets paint() run again on the same page without doubling the
    // marks.
    $(':scope > .marksChanged', page.element)?.remove()
    const text = search.knownText(page.n)
    if (!shown || !text) return
    // Other pages are dropped inside the callback, not by a filter before it, so that `index`
    // stays the place in the whole list.
    const marks = shown.changes.flatMap(({ n, from, to, came }, index) => {
      if (n !== page.n) return []
      // Where words are gone, the edge of the next one tells.
      const found = marksOn(page, text, from, to, came ? 'changed' : 'changed gone')
      for (const mark of found) mark.dataset['change'] = `${index}`
      return found
    })
    const layer = h('div', { class: 'marksChanged' }, marks)
    const below = $(':scope > .marksFound', page.element)
    if (below) below.after(layer)
    else page.element.append(layer)
  }

  screen.on('drawn', paint)
  screen.on('opened', () => {
    if (shown) show(undefined)
  })
  return {
    compare: {
      label: TITLE,
      short: 'Solishtirish',
      tip: 'Hujjatning oldingi nusxasi bilan soʻzma-soʻz solishtirish',
      icon: 'compareP',
      keys: 'Ctrl+Shift+D',
      keysIn: 'page',
      inReadOnly: true,
      run: compare,
    },
  }
}

const sayWithoutText = () =>
  modal(
    _t(TITLE),
    h('p', null, _t('Hujjatlardan birida matn yoʻq. Skaner boʻlsa, avval matnni tanib oling.')),
  )

/** Dots that lead to a number are no words. */
function* wordsOf({ written }: PageText, n: number): Generator<Word> {
  // Blanks of the same length keep later places right: in 'Kirish......5' the number is still
  // found at 12.
  const words = written.replace(/[.…_]{4,}/g, dots => ' '.repeat(dots.length))
  for (const { 0: text, index } of words.matchAll(/\S+/g)) yield { text, n, from: index }
}

/** Apostrophes of different programs make no change. */
const plain = ({ text }: Word): string => text.replace(/[ʻʼ‘’`´ʹ]/g, "'").normalize('NFKC')

function changesOf(then: readonly Word[], now: readonly Word[]): Shown['changes'] {
  const changes: Shown['changes'] = []
  const textOf = (words: readonly Word[]) =>
    words
      .slice(0, WORDS)
      .map(({ text }) => text)
      .join(' ') + (words.length > WORDS ? ' …' : '')
  // Words are compared in their plain form but shown as written; the ranges fit both, as plain()
  // maps word for word.
  for (const change of changedWords(then.map(plain), now.map(plain))) {
    const gone = textOf(then.slice(...change.old))
    const came = now.slice(...change.now)
    // For a pure removal the mark goes to the word now standing at that place: with 'a b c' turned
    // into 'a c' and a `now` range of [1, 1], that is 'c'. At the end of the text it is the last
    // word.
    const next = now[change.now[0]] ?? now.at(-1)
    if (came.length === 0 && next)
      changes.push({ n: next.n, from: next.from, to: next.from + 1, gone, came: '' })
    // Each page has its own part of a long change.
    for (const [i, n] of [...new Set(came.map(word => word.n))].entries()) {
      // A change over pages 2 and 3 gives two entries, each with its own new words; the removed
      // words are listed with the first alone.
      const own = came.filter(word => word.n === n)
      const [first, last] = [own[0], own.at(-1)]
      if (!first || !last) continue
      const to = last.from + last.text.length
      changes.push({ n, from: first.from, to, gone: i === 0 ? gone : '', came: textOf(own) })
    }
  }
  return changes
}

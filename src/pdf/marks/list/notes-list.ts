// All marks of the document in the side panel: those that are not saved yet, and those of the file. Each leads to its
// place.

import { h } from '../../../shell/base/dom'
import { isReading } from '../../../shell/input/phone-layout'
import { _t } from '../../../shell/texts/translate'
import type { OpenFile } from '../../file/opening/open-file'
import type { SidePanel } from '../../find/side-panel'
import type { PdfCommands } from '../../screen/commands'
import { type Mark, takenBy } from '../../screen/mark'
import { toSeen } from '../../view/geometry'
import { boxOf } from '../drawing/place'
import type { MarkEditor } from '../editor'
import { kindOf } from '../kinds/kinds'
import { markOf } from '../taken/read-mark'
import { type FileMark, fileMarksOn } from './file-marks'

/** Further pages would take too long. */
const PAGES = 600
/** After so many the screen gets its turn. */
const LOT = 50
/** What one looks for stands a little below the upper edge. */
const ABOVE = 60

/**
 * Kept untranslated; `showFound` puts it through `_t` when it is needed.
 */
const NONE = 'Hali izoh yoʻq. «Izoh» boʻlimidagi asboblar bilan matnni belgilang, izoh yozing yoki chizing.'

/**
 * The list has two halves that are filled apart. Unsaved marks are drawn anew at each change,
 * while those of the file are read once and kept in `found`, with `readFor` telling which file
 * they belong to.
 */
export function addNotesList(editor: MarkEditor, side: SidePanel, afterChoice: () => void): PdfCommands {
  const { screen } = editor
  const { view } = screen
  const own = h('div')
  const ofFile = h('div')
  let readFor: OpenFile | undefined
  let found: readonly FileMark[] | undefined

  function show(body: HTMLElement): void {
    if (own.parentElement !== body) body.replaceChildren(own, ofFile)
    showOwn()
    // `readFor` is set as soon as reading begins, so a second call during it shows the waiting
    // hint and doesn't start another read.
    if (readFor === screen.file) showFound()
    else void read()
  }

  function showOwn(): void {
    // Copied first, because `sort` changes its array. Marks of the same page keep their order.
    const marks = [...screen.unsaved.marks].sort((a, b) => a.page - b.page)
    own.replaceChildren(
      ...(marks.length > 0 ? [h('h4', null, _t('Yangi (saqlanmagan) izohlar'))] : []),
      ...marks.map(ownRow),
    )
  }

  function ownRow(mark: Mark): HTMLElement {
    const quote = 'quote' in mark ? mark.quote : ''
    const color = 'color' in mark ? mark.color : undefined
    return row(mark.page, _t(kindOf(mark).label), mark.text || quote, color, async () => {
      await view.know(mark.page)
      const page = view.pages[mark.page - 1]
      if (page) goTo(mark.page, boxOf(mark, view.shapeOf(page)).y)
      editor.select(mark.id)
    })
  }

  function fileRow(mark: FileMark): HTMLElement {
    return row(mark.page, mark.title, mark.text, mark.color, async () => {
      await view.know(mark.page)
      const page = view.pages[mark.page - 1]
      if (!page) return
      const [x1, y1, x2, y2] = mark.rect
      const shape = view.shapeOf(page)
      // On a turned page either corner can be the upper one as seen, so the smaller of the two
      // heights counts.
      goTo(mark.page, Math.min(toSeen(shape, x1, y1, 1)[1], toSeen(shape, x2, y2, 1)[1]))
      const { file } = screen
      const changeable = file && !file.isLocked && (await markOf(file, mark.page, mark.annotation))
      // The file may have been changed for another while the mark was read. In reading mode the
      // row only leads to the place.
      if (changeable && screen.file === file && !isReading()) editor.selectInFile(changeable)
    })
  }

  // `top` is unscaled: 100 at a scale of 1.5 gives 150 - 60 = 90. A mark at 20 would give -30,
  // which becomes 0.
  const goTo = (page: number, top: number) => view.goTo(page, { y: Math.max(0, top * view.scale - ABOVE) })

  function row(n: number, title: string, text: string, color: string | undefined, go: () => unknown) {
    const choose = () => {
      void go()
      afterChoice()
    }
    return h(
      'button',
      { type: 'button', class: 'side-row note-row', onclick: choose },
      h('small', null, h('i', { style: { background: color } }), `${_t('{n}-sahifa', { n })} · ${title}`),
      text && h('span', null, text),
    )
  }

  // Goes through the pages one after the other and shows the result only when it is complete.
  // Until then `found` is undefined, which means "still searching"; an empty list means that there
  // is nothing.
  async function read(): Promise<void> {
    const { file } = screen
    readFor = file
    found = undefined
    showFound()
    if (!file) return
    const marks: FileMark[] = []
    for (let n = 1; n <= Math.min(view.pages.length, PAGES); n++) {
      // A page that can't be read has none.
      marks.push(...(await fileMarksOn(file, n).catch(() => [])))
      // Lets the browser draw and take input after pages 50, 100 and so on.
      if (n % LOT === 0) await new Promise(resolve => setTimeout(resolve))
      // Another file has its own read by now, and this one must not overwrite its result.
      if (screen.file !== file) return
    }
    found = marks
    showFound()
  }

  function showFound(): void {
    const hint = (text: string) => h('p', { class: 'side-hint' }, text)
    const nothing = () => hint(screen.unsaved.marks.length > 0 ? _t('Faylda boshqa izoh yoʻq.') : _t(NONE))
    // Those that are being changed stand above.
    const taken = takenBy(screen.unsaved.marks)
    const left = found?.filter(({ id }) => !taken.has(id))
    // While the search goes on `left` is undefined, so this is false and the heading stays above
    // the waiting hint.
    const isEmpty = left?.length === 0 && screen.unsaved.marks.length === 0
    ofFile.replaceChildren(
      isEmpty ? '' : h('h4', null, _t('Fayldagi izohlar')),
      ...(!left ? [hint(_t('Qidirilmoqda...'))] : left.length > 0 ? left.map(fileRow) : [nothing()]),
    )
  }

  side.add({ name: 'notes', label: _t('Izohlar roʻyxati'), icon: 'comment', show })
  let isWaiting = false
  // Many changes before the next frame lead to one redraw.
  const refresh = () => {
    if (isWaiting) return
    isWaiting = true
    // A mark that is dragged changes many times for each picture of the screen.
    requestAnimationFrame(() => {
      // Cleared before drawing, so that a change made meanwhile gets a frame of its own.
      isWaiting = false
      const body = side.shown('notes')
      if (body) show(body)
    })
  }
  screen.on('marks', refresh)
  screen.on('opened', refresh)

  return {
    notesList: {
      label: 'Izohlar roʻyxati',
      icon: 'comment',
      inReadOnly: true,
      run: () => side.open('notes'),
    },
  }
}

// The marks as they are being worked on: the tool in the user's hand, the mark that is selected, and the changes of the
// list, each one step back.
import { toast } from '../../shell/ui/toast'
import { refused } from '../file/out/output'
import { changeMarks, showMarks } from '../file/steps'
import { showTextFont } from '../fonts/text-fonts'
import type { Mark, PictureMark } from '../screen/mark'
import type { PdfScreen } from '../screen/screen'
import { KINDS } from './kinds/kinds'
import { removeFileMark } from './list/file-marks'
import { createLooks, type Looks } from './looks'
import { type Tool, toolOf } from './tools/tools'

/** Time to read it, in milliseconds. */
const CAUTION = 9000

/** A picture on its way to a place on a page; the size in points as seen. */
export interface Placeable extends Pick<PictureMark, 'type' | 'url' | 'text'> {
  width: number
  height: number
}

export interface MarkEditor {
  readonly screen: PdfScreen
  readonly looks: Looks
  readonly tool: Tool
  /** What the tool "place" puts down. */
  readonly placeable: Placeable | undefined
  readonly selected: Mark | undefined
  /** False in a file that nobody may change; the user is told, before any work is lost. */
  mayMark(): boolean
  /** Says something that has to be known, once while the page is open. */
  warn(caution: string): void
  take(tool: Tool): void
  place(picture: Placeable): void
  select(id?: string): void
  /** Selects a mark of the file. It becomes one of ours with its first change. */
  selectInFile(mark: Mark): void
  find(id: string): Mark | undefined
  add(...marks: readonly Mark[]): void
  /** The mark with the same id; false when it is gone meanwhile. It may come to lie above all others. */
  replace(mark: Mark, place?: 'on top'): boolean
  remove(id: string): void
  /** Shows another state of a mark without a step back, as while it is dragged. */
  preview(mark: Mark): void
  /** Shows it as it was before. */
  putBack(mark: Mark): void
}

export function createMarkEditor(screen: PdfScreen): MarkEditor {
  const { area, unsaved } = screen
  let tool: Tool = 'select'
  let placeable: Placeable | undefined
  let selected: string | undefined
  let inFile: Mark | undefined
  const said = new Set<string>()
  screen.on('opened', () => {
    inFile = undefined
  })

  const isOurs = ({ id }: Mark) => unsaved.marks.some(mark => mark.id === id)
  const withMark = (mark: Mark) =>
    isOurs(mark)
      ? unsaved.marks.map(other => (other.id === mark.id ? mark : other))
      : [...unsaved.marks, mark]
  const find = (id: string) =>
    unsaved.marks.find(mark => mark.id === id) ?? (inFile?.id === id ? inFile : undefined)

  function mayMark(): boolean {
    if (!screen.file?.isLocked) return true
    void refused()
    return false
  }

  function hold(next: Tool, picture?: Placeable): void {
    if (next !== 'select' && !mayMark()) return
    tool = next
    placeable = picture
    const hand = toolOf(next)?.hand
    if (hand) selected = undefined
    if (next !== 'select' && next !== 'place' && KINDS[next].isWritten) void showTextFont()
    area.classList.toggle('tool-draw', hand === 'pen' || hand === 'area')
    area.classList.toggle('tool-place', hand === 'place')
    screen.emit('chosen')
  }

  const editor: MarkEditor = {
    screen,
    looks: createLooks(),
    get tool() {
      return tool
    },
    get placeable() {
      return placeable
    },
    get selected() {
      return selected === undefined ? undefined : find(selected)
    },
    mayMark,
    warn(caution) {
      if (said.has(caution)) return
      said.add(caution)
      toast(caution, CAUTION)
    },
    take: next => hold(next),
    place: picture => hold('place', picture),
    select(id) {
      if (selected === id) return
      selected = id
      screen.emit('chosen')
    },
    selectInFile(mark) {
      if (!find(mark.id)) inFile = mark
      editor.select(mark.id)
    },
    find,
    add: (...marks) => changeMarks(screen, [...unsaved.marks, ...marks]),
    replace(mark, place) {
      if (!find(mark.id)) return false
      const others = unsaved.marks.filter(({ id }) => id !== mark.id)
      changeMarks(screen, place ? [...others, mark] : withMark(mark))
      return true
    },
    remove(id) {
      const mark = find(id)
      if (mark?.of) void removeFileMark(screen, { page: mark.page, id: mark.of })
      else if (mark)
        changeMarks(
          screen,
          unsaved.marks.filter(mark => mark.id !== id),
        )
    },
    preview: mark => showMarks(screen, withMark(mark)),
    putBack: mark =>
      showMarks(screen, mark === inFile ? unsaved.marks.filter(({ id }) => id !== mark.id) : withMark(mark)),
  }
  return editor
}

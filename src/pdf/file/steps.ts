// Steps back, over marks and tools in the order of time. A step of a tool also restores what it burnt into the file.
import type { Mark } from '../screen/mark'
import type { PdfScreen, Step, Unsaved } from '../screen/screen'

const TOOL_STEPS = 12
const ALL_STEPS = 200

/** The steps with one more. Behind a tool's step that is too old nothing can be reached either. */
export function withStep(steps: readonly Step[], step: Step): Step[] {
  const all = [...steps, step].slice(-ALL_STEPS)
  const tools = all.flatMap(({ before }, index) => (before ? [index] : []))
  return tools.length > TOOL_STEPS ? all.slice((tools.at(-TOOL_STEPS - 1) ?? -1) + 1) : all
}

/** Other marks, as one step that can be taken back. */
export function changeMarks(screen: PdfScreen, marks: readonly Mark[]): void {
  const { unsaved } = screen
  unsaved.steps = withStep(unsaved.steps, { marks: unsaved.marks })
  unsaved.undone = []
  showMarks(screen, marks)
}

/** Other marks without a step, as while one is being drawn or dragged. */
export function showMarks(screen: PdfScreen, marks: readonly Mark[]): void {
  screen.unsaved.marks = marks
  screen.emit('marks')
  screen.emit('work')
}

/** Marks the last change as never made or made again; false when it was a tool's, or there was none. */
export function moveMarks(screen: PdfScreen, from: 'steps' | 'undone'): boolean {
  const { unsaved } = screen
  const step = unsaved[from].at(-1)
  if (!step || step.before) return false
  const to: keyof Unsaved = from === 'steps' ? 'undone' : 'steps'
  unsaved[from] = unsaved[from].slice(0, -1)
  unsaved[to] = [...unsaved[to], { marks: unsaved.marks }]
  showMarks(screen, step.marks)
  return true
}

// An earlier state of the workbook, to look at only: its sheets, and what their first cells show.
import { colName } from '../../formula/addresses'
import { h } from '../../shell/base/dom'
import { usedExtent } from '../../workbook/cells'
import { createEvaluation } from '../../workbook/evaluation/evaluation'
import { shownText } from '../../workbook/values/shown-text'
import { wholeWorkbook } from '../../workbook/whole-workbook'

/** How much of a sheet is shown: at least a page, at most what a dialog can hold. */
const ROWS = { least: 10, most: 200 }
const COLUMNS = { least: 6, most: 40 }

/**
 * With `ROWS`, 3 used rows give 10, 50 stay 50 and 500 are cut to 200. An empty sheet still shows
 * a page of 10.
 */
const within = (count: number, { least, most }: typeof ROWS): number => Math.min(Math.max(count, least), most)

/**
 * The evaluation belongs to this workbook alone, so values come from the version's own cells and
 * not from those on the screen. Only the sheet in view has a table; choosing a tab builds it anew.
 */
export function versionPreview(stored: unknown): HTMLElement {
  const workbook = wholeWorkbook(stored)
  const { sheets, active } = workbook
  const evaluation = createEvaluation({ workbook: () => workbook })
  const tabs = h('div', { class: 'version-sheets' })
  const box = h('div', { class: 'version-cells' })

  function show(index: number): void {
    const sheet = sheets[index]
    // An index without a sheet leaves the tabs and the table as they are.
    if (!sheet) return
    for (const [i, tab] of [...tabs.children].entries()) tab.classList.toggle('on', i === index)
    const valueAt = (r: number, c: number) => evaluation.value(index, r, c)
    const used = usedExtent(sheet)
    const columns = Array.from({ length: within(used.cols, COLUMNS) }, (_, c) => c)
    // `r` counts from 0 and the heading from 1: row 0 is shown as 1.
    const row = (r: number) =>
      h(
        'tr',
        null,
        h('th', null, r + 1),
        columns.map(c => h('td', null, shownText(sheet, valueAt, r, c))),
      )
    const titles = h(
      'tr',
      null,
      h('th'),
      columns.map(c => h('th', null, colName(c))),
    )
    box.replaceChildren(
      h(
        'table',
        null,
        titles,
        Array.from({ length: within(used.rows, ROWS) }, (_, r) => row(r)),
      ),
    )
  }

  tabs.append(
    ...sheets.map(({ name }, i) =>
      h('button', { type: 'button', class: 'btn', onclick: () => show(i) }, name),
    ),
  )
  // Needs the tabs in place, since `show` marks the chosen one among the children of `tabs`.
  show(active)
  return h('div', { class: 'version-workbook' }, tabs, box)
}

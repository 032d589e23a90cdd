// Workbooks as the page begins with them: a new one, and one from outside made whole.
import { _t } from '../../shell/texts/translate'
import { newSheet, type Workbook } from '../model/workbook'

export const newWorkbook = (): Workbook => ({ sheets: [newSheet(_t('Varaq{n}', { n: 1 }))], active: 0 })

/** Gives every sheet the fields that it must have. Records, templates and versions may lack some. */
export function madeWhole(workbook: Workbook): Workbook {
  const given = Array.isArray(workbook.sheets) ? workbook.sheets : []
  if (!given.length) return { ...workbook, sheets: newWorkbook().sheets }
  for (const [i, sheet] of given.entries())
    for (const [key, value] of Object.entries(newSheet(_t('Varaq{n}', { n: i + 1 }))))
      if (!Object.hasOwn(sheet, key) || (sheet[key as keyof typeof sheet] === null && value !== null))
        Object.assign(sheet, { [key]: value })
  return workbook
}

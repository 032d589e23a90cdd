// The lists of the ribbon: font, size and kind of number.

import type { SelectControl } from '../../shell/frame/controls'
import { withControl } from '../../shell/frame/late-panels'
import { _t } from '../../shell/texts/translate'
import { fontStack } from '../../shell/ui/fonts'
import type { CellStyle } from '../../workbook/workbook'
import { run } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { applyKind } from './numbers'
import { styleSelection } from './style-selection'

const FONTS = [
  'Calibri',
  'Arial',
  'Times New Roman',
  'Cambria',
  'Segoe UI',
  'Tahoma',
  'Verdana',
  'Georgia',
  'Courier New',
  'Consolas',
  'Trebuchet MS',
]
const SIZES = '8 9 10 11 12 14 16 18 20 22 24 28 36 48 72'.split(' ')
/**
 * Not a kind of format but the entry that opens the dialog; it must not reach applyKind.
 */
const MORE = 'more'

export const fontList = (): SelectControl => ({
  select: 'fontFamily',
  title: _t('Shrift'),
  width: 160,
  options: FONTS,
})
export const sizeList = (): SelectControl => ({
  select: 'fontSize',
  title: _t('Shrift oʻlchami'),
  width: 56,
  options: SIZES,
  value: '11',
})
/**
 * Apart from MORE the values go to applyKind under a cast, so each has to be a kind that CellStyle
 * knows. The compiler would not notice a wrong one.
 */
export const kindList = (): SelectControl => ({
  select: 'numFmt',
  title: _t('Son formati'),
  width: 132,
  options: [
    { value: 'general', label: _t('Umumiy##fmt') },
    { value: 'number', label: _t('Son') },
    { value: 'currency', label: _t('Pul') },
    { value: 'percent', label: _t('Foiz') },
    { value: 'date', label: _t('Sana') },
    { value: 'datetime', label: _t('Sana va vaqt') },
    { value: 'time', label: _t('Vaqt') },
    { value: 'text', label: _t('Matn') },
    { value: MORE, label: _t('Boshqa formatlar...') },
  ],
})

/**
 * The ids used here are the same strings as `select` in the descriptions above; change them
 * together.
 */
export function startFormatLists(screen: SheetScreen): void {
  const listen = (id: string, take: (value: string) => void) =>
    withControl<HTMLSelectElement>(`#${id}`, list =>
      list.addEventListener('change', () => {
        // The cell being edited is finished first. If that is refused, the choice is not applied
        // and the focus is not moved to the sheet.
        if (!screen.edit.commit()) return
        take(list.value)
        screen.focus()
      }),
    )
  listen('fontFamily', ff =>
    styleSelection(screen, style => {
      style.ff = ff
    }),
  )
  listen('fontSize', size =>
    styleSelection(screen, style => {
      // The list gives a string such as "11", the style keeps a number.
      style.fs = Number(size)
    }),
  )
  listen('numFmt', kind => {
    if (kind !== MORE) return applyKind(screen, kind as NonNullable<CellStyle['fmt']>)
    // The list itself stands at MORE now, which is the format of no cell. The states are announced
    // before the dialog opens, since a cancelled dialog applies nothing.
    screen.emit('states')
    run(screen, 'numFormat')
  })
  withControl<HTMLSelectElement>('#fontFamily', list => {
    // Each name is written in its own font, so the list is its own sample.
    for (const option of list.options) option.style.fontFamily = fontStack(option.value)
  })
}

// Letters, colours, borders and alignment.
import { setSwatch } from '../../shell/frame/controls'
import { _t } from '../../shell/texts/translate'
import { colorMenu } from '../../shell/ui/color-menu'
import { menu } from '../../shell/ui/menu'
import { type BorderPreset, setBorders } from '../model/areas/styles'
import type { CellStyle } from '../model/workbook'
import { changeCells } from '../screen/change'
import type { Command, CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { activeStyle, styleSelection } from './style-selection'

/** The active cell decides for the whole selection. */
const toggle =
  (key: 'b' | 'i' | 'u' | 'st' | 'wrap'): Command =>
  screen => {
    const on = !activeStyle(screen)[key]
    styleSelection(screen, style => {
      if (on) style[key] = true
      else delete style[key]
    })
  }

const align =
  (side: 'left' | 'center' | 'right'): Command =>
  screen => {
    const al = activeStyle(screen).al === side ? undefined : side
    styleSelection(screen, style => {
      style.al = al
    })
  }

const alignVertically =
  (va: CellStyle['va']): Command =>
  screen =>
    styleSelection(screen, style => {
      style.va = va
    })

/** A palette under the control, which shows the colour that was picked last. */
const pickColour =
  (key: 'bg' | 'fc', none: () => string): Command =>
  (screen, { anchor = null }) =>
    colorMenu(
      anchor,
      colour => {
        if (colour && anchor) setSwatch(anchor, colour)
        styleSelection(screen, style => {
          style[key] = colour ?? undefined
        })
      },
      none(),
    )

function drawBorders(screen: SheetScreen, preset: BorderPreset): void {
  const { sheet, selection, evaluation, current } = screen
  changeCells(screen, selection, () => setBorders(sheet, selection, evaluation.extent(current), preset))
}

const borderNames = (): readonly (readonly [BorderPreset, string] | '-')[] => [
  ['all', _t('Barcha chegaralar')],
  ['outline', _t('Tashqi chegara')],
  ['thick', _t('Qalin tashqi chegara')],
  '-',
  ['bottom', _t('Pastki chegara')],
  ['dbottom', _t('Ikki chiziqli pastki chegara')],
  ['top', _t('Yuqori chegara')],
  ['left', _t('Chap chegara')],
  ['right', _t('Oʻng chegara')],
  '-',
  ['none', _t('Chegarasiz')],
]

export const lookCommands: CommandTable = {
  bold: toggle('b'),
  italic: toggle('i'),
  underline: toggle('u'),
  strike: toggle('st'),
  wrap: toggle('wrap'),
  alignLeft: align('left'),
  alignCenter: align('center'),
  alignRight: align('right'),
  vTop: alignVertically('t'),
  vMid: alignVertically('m'),
  vBot: alignVertically(undefined),
  fillMenu: pickColour('bg', () => _t('Rangsiz')),
  colorMenu: pickColour('fc', () => _t('Avtomatik##color')),
  borders: (screen, { value }) => drawBorders(screen, value as BorderPreset),
  borderMenu: (screen, { anchor = null }) =>
    menu(
      anchor,
      borderNames().map(entry =>
        entry === '-' ? entry : { label: entry[1], action: () => drawBorders(screen, entry[0]) },
      ),
    ),
}

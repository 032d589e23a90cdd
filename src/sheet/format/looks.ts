// Letters, colours, borders and alignment.
import { COMMON } from '../../shell/frame/common-commands'
import { showColour } from '../../shell/frame/controls'
import { _t } from '../../shell/texts/translate'
import { colorMenu } from '../../shell/ui/color-menu'
import { type BorderPreset, setBorders } from '../../workbook/areas/styles'
import { changeLooks } from '../screen/change'
import type { Command, CommandTable, Run } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { borderPicture } from './border-pictures'
import { activeStyle, styleSelection } from './style-selection'

/** What a button that can be pressed in tells and does. */
type Switch = Pick<Command, 'on'> & { run: Run }

/** The active cell decides for the whole selection. */
const toggle = (key: 'b' | 'i' | 'u' | 'st' | 'wrap'): Switch => ({
  on: screen => Boolean(activeStyle(screen)[key]),
  run(screen) {
    // Read once, before anything changes, so that all cells get the same answer. With a bold
    // active cell and a plain one beside it, both end up plain. Asked again for each cell, the
    // answer could turn round as soon as the active cell was restyled.
    const on = !activeStyle(screen)[key]
    styleSelection(screen, style => {
      // Off means that the key is absent, not that it is false.
      if (on) style[key] = true
      else delete style[key]
    })
  },
})

/**
 * The three sides exclude each other, as they share one field. Pressing the side that is already
 * on takes the alignment away: "center" on a centred active cell leaves `al` undefined for the
 * whole selection.
 */
const align = (side: 'left' | 'center' | 'right'): Switch => ({
  on: screen => activeStyle(screen).al === side,
  run(screen) {
    const al = activeStyle(screen).al === side ? undefined : side
    styleSelection(screen, style => {
      style.al = al
    })
  },
})

/**
 * Here undefined stands for the bottom, so that button clears the field. Unlike the horizontal
 * buttons these don't switch off: pressing "t" twice leaves "t".
 */
const alignVertically = (va: 't' | 'm' | undefined): Switch => ({
  on(screen) {
    const now = activeStyle(screen).va
    // Whatever is neither "t" nor "m" counts as the bottom, so exactly one of the three buttons is
    // on.
    return (now === 't' || now === 'm' ? now : undefined) === va
  },
  run: screen =>
    styleSelection(screen, style => {
      style.va = va
    }),
})

/** A palette under the control, which shows the colour that was picked last. */
const pickColour =
  (cmd: 'fillMenu' | 'colorMenu', none: () => string): Run =>
  (screen, { anchor = null }) =>
    colorMenu(
      anchor,
      colour => {
        // Without a colour the entry for none was picked: the button keeps its last colour, while
        // the cells lose theirs.
        if (colour) showColour(cmd, colour)
        styleSelection(screen, style => {
          // One handler serves both palettes; the command decides between the background and the
          // letters.
          style[cmd === 'fillMenu' ? 'bg' : 'fc'] = colour ?? undefined
        })
      },
      none(),
    )

/**
 * Borders don't go through styleSelection, which hands over one cell's style at a time. An outline
 * depends on where a cell lies in the selection, so setBorders gets the whole area, together with
 * the extent of the current sheet.
 */
function drawBorders(screen: SheetScreen, preset: BorderPreset): void {
  const { sheet, selection, evaluation, current } = screen
  changeLooks(screen, selection, () => setBorders(sheet, selection, evaluation.extent(current), preset))
}

/**
 * A function, so that the names are translated when the menu is asked for and not when the module
 * loads. A "-" separates groups and is passed on to the menu as it is.
 */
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

/**
 * What comes later in an entry wins: the switches are spread last, so their `on` and `run` replace
 * any that COMMON brings. The words for "no colour" are wrapped in functions because this table is
 * built at loading, before a palette needs them.
 */
export const lookCommands: CommandTable = {
  bold: { ...COMMON.bold, ...toggle('b') },
  italic: { ...COMMON.italic, ...toggle('i') },
  underline: { ...COMMON.underline, ...toggle('u') },
  strike: { ...COMMON.strike, keys: 'Ctrl+5', ...toggle('st') },
  wrap: { label: 'Matnni koʻchirish', short: 'Koʻchirish', icon: 'wrap', ...toggle('wrap') },
  alignLeft: { label: 'Chapga', icon: 'alignL', ...align('left') },
  alignCenter: { label: 'Markazga', icon: 'alignC', ...align('center') },
  alignRight: { label: 'Oʻngga', icon: 'alignR', ...align('right') },
  vTop: { label: 'Yuqoriga tekislash', icon: 'alignTop', ...alignVertically('t') },
  vMid: { label: 'Oʻrtaga tekislash', icon: 'alignMiddle', ...alignVertically('m') },
  vBot: { label: 'Pastga tekislash', icon: 'alignBottom', ...alignVertically(undefined) },
  fillMenu: {
    label: 'Toʻldirish rangi',
    icon: 'fill',
    swatch: '#ffff00',
    run: pickColour('fillMenu', () => _t('Rangsiz')),
  },
  colorMenu: {
    ...COMMON.colorMenu,
    swatch: '#c00000',
    run: pickColour('colorMenu', () => _t('Avtomatik##color')),
  },
  outerBorder: {
    label: 'Tashqi chegara',
    keys: 'Ctrl+Shift+7',
    run: screen => drawBorders(screen, 'outline'),
  },
  noBorders: {
    label: 'Chegaralarni olib tashlash',
    keys: 'Ctrl+Shift+-',
    run: screen => drawBorders(screen, 'none'),
  },
  borderMenu: {
    label: 'Chegaralar',
    icon: 'border',
    // The name of the preset chooses both the picture and the lines drawn, so the two can't
    // disagree.
    menu: screen =>
      borderNames().map(entry =>
        entry === '-'
          ? entry
          : { label: entry[1], icon: borderPicture(entry[0]), action: () => drawBorders(screen, entry[0]) },
      ),
  },
}

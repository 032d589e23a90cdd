// The title bar's commands and the ribbon as data. A feature that adds a command gives it its control here.
import type { Control } from '../../shell/frame/controls'
import type { RibbonGroup, RibbonPanel } from '../../shell/frame/ribbon'
import { _t } from '../../shell/texts/translate'
import { fontList, kindList, sizeList } from '../format/format-lists'

/**
 * Describes the title bar and the ribbon as plain data: panels hold groups, groups hold blocks,
 * and a block is a single control, a column or a set of rows. Nothing is drawn or run here; a
 * control just names its command in cmd. The lists are built by functions, so their texts go
 * through _t at each call and not once at import. A command may stand in several places, as
 * autoSum, fmtPercent and sortAsc do, and those repeated controls carry no id, which keeps the ids
 * in these lists unique.
 */
export const titleCommands = (): Control[] => [
  { cmd: 'undo', icon: 'undo', title: _t('Bekor qilish (Ctrl+Z)') },
  { cmd: 'redo', icon: 'redo', title: _t('Qaytarish (Ctrl+Y)') },
  { cmd: 'autoSum', icon: 'sum', title: _t('Avtoyigʻindi (Alt+=)') },
  { cmd: 'fmtCurrency', icon: 'money', title: _t('Pul formati (Ctrl+Shift+4)') },
  { cmd: 'fmtPercent', icon: 'percent', title: _t('Foiz formati (Ctrl+Shift+5)') },
  { cmd: 'fillDown', icon: 'fillDown', title: _t('Pastga toʻldirish — ustidagi katakdan (Ctrl+D)') },
  { cmd: 'sortAsc', icon: 'sortAZ', title: _t('Saralash: A → Ya') },
  {
    cmd: 'quickFreeze',
    id: 'qFreeze',
    icon: 'freeze',
    title: _t('Qotirish: joriy katakdan yuqoridagi va chapdagilar (yana bosilsa — bekor)'),
  },
  { cmd: 'about', icon: 'info', title: _t('Dastur haqida') },
  { cmd: 'save', icon: 'save', label: _t('Saqlash'), title: _t('Faylga saqlash (Ctrl+S)'), primary: true },
]

/**
 * Makes a control whose face is a letter styled with inline CSS instead of an icon, so the button
 * shows its own effect: 'font-weight:700' makes the B bold. The id is passed apart from cmd
 * because the two differ, as with underline and bUnder.
 */
const letter = (cmd: string, id: string, text: string, style: string, title: string): Control => ({
  cmd,
  id,
  letter: { text, style },
  title,
})

/**
 * The plain controls and the ones that open menus are mixed here, and menu: true marks the latter,
 * though fillMenu and colorMenu carry a swatch colour instead. The names insertMenu, deleteMenu,
 * clearMenu and sortMenu are also keys of menuCommands in menus.ts, so a rename has to be made in
 * both places. The three format lists come from calls, so each call of home asks for them anew.
 */
const home = (): RibbonGroup[] => [
  {
    label: _t('Bufer'),
    blocks: [
      { cmd: 'paste', big: true, icon: 'paste', label: _t('Qoʻyish'), title: _t('Qoʻyish (Ctrl+V)') },
      {
        cmd: 'pasteSpecial',
        menu: true,
        title: _t('Maxsus qoʻyish: qiymatlar, formatlar, transpozitsiya'),
      },
      {
        column: [
          { cmd: 'cut', icon: 'cut', title: _t('Kesish (Ctrl+X)') },
          { cmd: 'copy', icon: 'copy', title: _t('Nusxa olish (Ctrl+C)') },
          { cmd: 'painter', id: 'painterBtn', icon: 'brush', title: _t('Formatni koʻchirish') },
        ],
      },
    ],
  },
  {
    label: _t('Shrift'),
    blocks: [
      {
        rows: [
          [fontList(), sizeList()],
          [
            letter('bold', 'bBold', 'B', 'font-weight:700', _t('Qalin (Ctrl+B)')),
            letter('italic', 'bItalic', 'I', 'font-style:italic', _t('Kursiv (Ctrl+I)')),
            letter('underline', 'bUnder', 'U', 'text-decoration:underline', _t('Tagiga chizish (Ctrl+U)')),
            letter(
              'strike',
              'bStrike',
              'S',
              'text-decoration:line-through',
              _t('Oʻrtasidan chizish (Ctrl+5)'),
            ),
            { cmd: 'borderMenu', icon: 'border', title: _t('Chegaralar'), menu: true },
            { cmd: 'fillMenu', icon: 'fill', title: _t('Toʻldirish rangi'), swatch: '#ffff00' },
            { cmd: 'colorMenu', icon: 'color', title: _t('Shrift rangi'), swatch: '#c00000' },
          ],
        ],
      },
    ],
  },
  {
    label: _t('Tekislash'),
    blocks: [
      {
        rows: [
          [
            { cmd: 'vTop', id: 'bVTop', icon: 'alignTop', title: _t('Yuqoriga tekislash') },
            { cmd: 'vMid', id: 'bVMid', icon: 'alignMiddle', title: _t('Oʻrtaga tekislash') },
            { cmd: 'vBot', id: 'bVBot', icon: 'alignBottom', title: _t('Pastga tekislash') },
            {
              cmd: 'wrap',
              id: 'bWrap',
              icon: 'wrap',
              label: _t('Koʻchirish'),
              title: _t('Matnni koʻchirish'),
            },
          ],
          [
            { cmd: 'alignLeft', id: 'bAL', icon: 'alignL', title: _t('Chapga') },
            { cmd: 'alignCenter', id: 'bAC', icon: 'alignC', title: _t('Markazga') },
            { cmd: 'alignRight', id: 'bAR', icon: 'alignR', title: _t('Oʻngga') },
            {
              cmd: 'merge',
              id: 'bMerge',
              icon: 'merge',
              label: _t('Birlashtirish'),
              title: _t('Birlashtirish va markazlash'),
            },
          ],
        ],
      },
    ],
  },
  {
    label: _t('Son'),
    blocks: [
      {
        rows: [
          [kindList(), { cmd: 'numFormat', icon: 'more', title: _t('Son formati... (Ctrl+1)') }],
          [
            {
              cmd: 'currencyMenu',
              icon: 'money',
              title: _t('Pul formati (Ctrl+Shift+4)'),
              menu: true,
            },
            { cmd: 'fmtPercent', icon: 'percent', title: _t('Foiz formati (Ctrl+Shift+5)') },
            { cmd: 'fmtThousand', icon: 'thousand', title: _t('Xona ajratgich') },
            { cmd: 'decInc', icon: 'decInc', title: _t('Kasr xonasini oshirish') },
            { cmd: 'decDec', icon: 'decDec', title: _t('Kasr xonasini kamaytirish') },
          ],
        ],
      },
    ],
  },
  {
    label: _t('Kataklar'),
    blocks: [
      {
        column: [
          { cmd: 'insertMenu', icon: 'rowIns', label: _t('Qoʻshish'), title: _t('Qoʻshish'), menu: true },
          { cmd: 'deleteMenu', icon: 'rowDel', label: _t('Oʻchirish'), title: _t('Oʻchirish'), menu: true },
          {
            cmd: 'clearMenu',
            icon: 'clear',
            label: _t('Tozalash'),
            title: _t('Tozalash: qiymat, format yoki hammasi'),
            menu: true,
          },
        ],
      },
    ],
  },
  {
    label: _t('Tahrirlash'),
    blocks: [
      { cmd: 'autoSum', big: true, icon: 'sum', label: _t('Yigʻindi'), title: _t('Avtoyigʻindi (Alt+=)') },
      {
        cmd: 'sortMenu',
        big: true,
        icon: 'sortAZ',
        label: _t('Saralash'),
        title: _t('Saralash'),
        menu: true,
      },
    ],
  },
]

/**
 * The line break in the label splits the text of the big button over two lines, while the title is
 * the same text without it. For _t these are two different texts, so moving or dropping the break
 * in a label also changes what is looked up for translation.
 */
const insert = (): RibbonGroup[] => [
  {
    label: _t('Boshqa'),
    blocks: [
      {
        cmd: 'insertDate',
        big: true,
        icon: 'calendar',
        label: _t('Bugungi\nsana'),
        title: _t('Bugungi sana'),
      },
    ],
  },
]

/**
 * Here sumMenu opens a menu, while autoSum on the home panel is a plain command, although both
 * have the same title. The icon redo also stands for recalc here and for redo in the title bar, so
 * a control has to be recognised by its cmd and not by its icon.
 */
const formulas = (): RibbonGroup[] => [
  {
    label: _t('Funksiyalar'),
    blocks: [
      {
        cmd: 'sumMenu',
        big: true,
        icon: 'sum',
        label: _t('Avtoyigʻindi'),
        title: _t('Avtoyigʻindi (Alt+=)'),
        menu: true,
      },
    ],
  },
  {
    label: _t('Hisoblash'),
    blocks: [
      {
        cmd: 'showFormulas',
        id: 'bShowF',
        big: true,
        icon: 'fx',
        label: _t('Formulalarni\nkoʻrsatish'),
        title: _t('Formulalarni koʻrsatish (Ctrl+`)'),
      },
      {
        cmd: 'recalc',
        big: true,
        icon: 'redo',
        label: _t('Qayta\nhisoblash'),
        title: _t('Qayta hisoblash (F9)'),
      },
      {
        cmd: 'namesMgr',
        big: true,
        icon: 'bookmarkAdd',
        label: _t('Nomlar'),
        title: _t('Nomlangan diapazonlar'),
      },
    ],
  },
]

/**
 * The three sort controls name the same commands as the entries of sortMenu in menus.ts, so a
 * change to one of those commands shows in both places. Of the two protection controls just
 * protect has an id.
 */
const data = (): RibbonGroup[] => [
  {
    label: _t('Saralash'),
    blocks: [
      { cmd: 'sortAsc', big: true, icon: 'sortAZ', label: _t('A → Ya'), title: _t('Saralash: A → Ya') },
      { cmd: 'sortDesc', big: true, icon: 'sortZA', label: _t('Ya → A'), title: _t('Saralash: Ya → A') },
      { cmd: 'sortDialog', big: true, icon: 'settings', label: _t('Saralash...'), title: _t('Saralash...') },
    ],
  },
  {
    label: _t('Himoya'),
    blocks: [
      {
        cmd: 'protect',
        id: 'bProtect',
        big: true,
        icon: 'lock',
        label: _t('Varaqni\nhimoyalash'),
        title: _t('Varaqni himoyalash'),
      },
      {
        cmd: 'unlockCells',
        big: true,
        icon: 'unlock',
        label: _t('Himoyasiz\nkataklar'),
        title: _t('Himoyasiz kataklar'),
      },
    ],
  },
]

/**
 * Of the controls in these lists, formulaBar is the one that carries on: true; gridlines beside it
 * has an id but no such mark. The label 100% is a bare string because it reads the same in each
 * language, while its title is translated. The control freezeMenu opens the menu in menus.ts whose
 * entries send row and column counts to freeze.
 */
const view = (): RibbonGroup[] => [
  {
    label: _t('Koʻrsatish'),
    blocks: [
      {
        cmd: 'freezeMenu',
        big: true,
        icon: 'freeze',
        label: _t('Qotirish'),
        title: _t('Qotirish'),
        menu: true,
      },
      {
        cmd: 'gridlines',
        id: 'bGrid',
        big: true,
        icon: 'grid',
        label: _t('Setka\nchiziqlari'),
        title: _t('Setka chiziqlari'),
      },
      {
        cmd: 'formulaBar',
        id: 'bFBar',
        big: true,
        icon: 'fx',
        label: _t('Formulalar\nqatori'),
        title: _t('Formulalar qatori'),
        on: true,
      },
    ],
  },
  {
    label: _t('Masshtab'),
    blocks: [
      { cmd: 'zoom100', big: true, icon: 'zoom', label: '100%', title: _t('Asl oʻlcham') },
      {
        cmd: 'zoomSel',
        big: true,
        icon: 'fitP',
        label: _t('Tanlovga\nmoslash'),
        title: _t('Tanlovga moslash'),
      },
    ],
  },
]

/**
 * The order of this list is the order in which the panels are handed over. Each call builds the
 * groups of all five panels at once, even if just one is going to be shown. The tab keys are fixed
 * words apart from the translated labels, so code that refers to a panel should use the key: a
 * label changes with the language.
 */
export const panels = (): RibbonPanel[] => [
  { tab: 'home', label: _t('Bosh sahifa'), groups: home() },
  { tab: 'insert', label: _t('Qoʻshish'), groups: insert() },
  { tab: 'formulas', label: _t('Formulalar'), groups: formulas() },
  { tab: 'data', label: _t('Maʼlumotlar'), groups: data() },
  { tab: 'view', label: _t('Koʻrinish'), groups: view() },
]

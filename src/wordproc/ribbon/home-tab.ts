// Clipboard, letters, paragraphs, styles and search: what is needed all the time.
import type { RibbonPanel } from '../../shell/frame/ribbon'
import { _t } from '../../shell/texts/translate'
import { big, letterToggle, toggle } from './controls'

/**
 * Describes the home tab as plain data, with nothing drawn here. The four row functions below
 * supply the letter and paragraph groups, and the rest is written out in place. The whole is built
 * afresh on each call, so texts are looked up then and not at import. In panels.ts each `cmd` is
 * checked against the command table: were cut, copy and formatPainter all absent, their column
 * would go and the paste button would stay. The style gallery has no `cmd`, so it passes that
 * check.
 */
export const homeTab = (): RibbonPanel => ({
  tab: 'home',
  label: _t('Bosh sahifa'),
  groups: [
    {
      label: _t('Bufer'),
      blocks: [
        big('paste', 'paste', _t('Qoʻyish'), _t('Qoʻyish (Ctrl+V)')),
        {
          column: [
            { cmd: 'cut', icon: 'cut', title: _t('Kesish (Ctrl+X)') },
            { cmd: 'copy', icon: 'copy', title: _t('Nusxa olish (Ctrl+C)') },
            { cmd: 'formatPainter', icon: 'brush', title: _t('Formatni koʻchirish'), id: 'painterBtn' },
          ],
        },
      ],
    },
    { label: _t('Shrift'), blocks: [{ rows: [fontRow(), lettersRow()] }] },
    { label: _t('Paragraf'), blocks: [{ rows: [listsRow(), alignmentRow()] }] },
    { label: _t('Uslublar'), blocks: [{ gallery: 'styles' }] },
    {
      label: _t('Tahrirlash'),
      blocks: [
        {
          column: [
            { cmd: 'find', icon: 'search', label: _t('Topish'), title: _t('Topish (Ctrl+F)') },
            {
              cmd: 'replace',
              icon: 'replace',
              label: _t('Almashtirish'),
              title: _t('Topish va almashtirish (Ctrl+H)'),
            },
            {
              cmd: 'spellToggle',
              icon: 'spell',
              label: _t('Imlo'),
              title: _t('Imlo tekshiruvi (xato soʻzlar tagiga qizil chiziq)'),
              id: 'spellBtnHome',
            },
          ],
        },
      ],
    },
  ],
})

/**
 * The two selects carry no `cmd`, so the check in panels.ts keeps them even when the font buttons
 * beside them are dropped. Growing and shrinking are single steps with nothing to show as held, so
 * they are written without the `state` that letterToggle would add.
 */
const fontRow = () => [
  { select: 'fontFamily', title: _t('Shrift'), width: 152 },
  { select: 'fontSize', title: _t('Shrift oʻlchami'), width: 56 },
  {
    cmd: 'growFont',
    letter: { text: 'A', style: 'font-size:16px;font-weight:600' },
    title: _t('Shriftni kattalashtirish'),
  },
  {
    cmd: 'shrinkFont',
    letter: { text: 'A', style: 'font-size:11px;font-weight:600' },
    title: _t('Shriftni kichraytirish'),
  },
  { cmd: 'removeFormat', icon: 'clear', title: _t('Formatlashni tozalash') },
]

/**
 * For the six toggles the command's name serves as the name of its state too, so renaming a
 * command here renames both. The index letters are raised or lowered characters already and need
 * no style. The last three open menus and have no state.
 */
const lettersRow = () => [
  letterToggle('bold', 'B', 'font-weight:700', _t('Qalin (Ctrl+B)')),
  letterToggle('italic', 'I', 'font-style:italic', _t('Kursiv (Ctrl+I)')),
  letterToggle('underline', 'U', 'text-decoration:underline', _t('Tagiga chizish (Ctrl+U)')),
  letterToggle('strikeThrough', 'S', 'text-decoration:line-through', _t('Oʻrtasidan chizish')),
  letterToggle('subscript', 'x₂', '', _t('Pastki indeks')),
  letterToggle('superscript', 'x²', '', _t('Yuqori indeks')),
  { cmd: 'highlightMenu', icon: 'highlight', title: _t('Matnni belgilash rangi'), swatch: '#ffff00' },
  { cmd: 'colorMenu', icon: 'color', title: _t('Shrift rangi'), swatch: '#c00000' },
  { cmd: 'caseMenu', letter: { text: 'Aa', style: '' }, title: _t('Registrni oʻzgartirish') },
]

/**
 * Only the two plain list buttons show whether they hold for the selection; list kinds, indents
 * and spacing just act.
 */
const listsRow = () => [
  toggle('insertUnorderedList', 'ul', _t('Belgili roʻyxat')),
  toggle('insertOrderedList', 'ol', _t('Raqamli roʻyxat')),
  { cmd: 'listMenu', icon: 'mlist', title: _t('Raqamlash turi: 1., a), I., koʻp darajali 1.1.') },
  { cmd: 'outdent', icon: 'outdent', title: _t('Chekinishni kamaytirish') },
  { cmd: 'indent', icon: 'indent', title: _t('Chekinishni oshirish') },
  { cmd: 'spacingMenu', icon: 'spacing', title: _t('Qatorlar oraligʻi') },
]

/**
 * Four toggles with a state each, then the shading menu, which has none.
 */
const alignmentRow = () => [
  toggle('justifyLeft', 'alignL', _t('Chapga (Ctrl+L)')),
  toggle('justifyCenter', 'alignC', _t('Markazga (Ctrl+E)')),
  toggle('justifyRight', 'alignR', _t('Oʻngga (Ctrl+R)')),
  toggle('justifyFull', 'alignJ', _t('Ikki tomonga (Ctrl+J)')),
  { cmd: 'shadeMenu', icon: 'fill', title: _t('Paragraf foni') },
]

// Where the commands stand in the title bar and the ribbon.

import { big, type Place, type RibbonTab } from '../../editor/ribbon'
import type { KeySection } from '../../editor/shortcuts'
import { _t } from '../../shell/texts/translate'
import { toolsAmong } from '../marks/kinds/kinds'

/**
 * A bare string names a command; a record also says how its control looks at this place. Save
 * carries its text and is the primary one. The id of the last control gives other code a fixed
 * element to find.
 */
export const TITLE: readonly Place[] = [
  'undo',
  'redo',
  'search',
  'print',
  'share',
  { cmd: 'save', text: true, primary: true },
  { cmd: 'more', id: 'moreBtn', menu: false },
]

/**
 * A function and not a constant, so that the labels are translated when the tabs are asked for and
 * not while the module loads. The groups of each tab are a function again, which puts off their
 * labels and the calls of toolsAmong in the same way.
 */
export const tabs = (): RibbonTab[] => [
  {
    tab: 'view',
    label: _t('Koʻrish'),
    // The id zoomLbl ties this control to startStates, which looks for "#zoomLbl .lbl" and writes
    // the zoom there, such as 125%. Under another id the percent would no longer be shown. The
    // three zoom controls are one row of one block.
    groups: () => [
      { label: _t('Panel'), blocks: [big('sidebar')] },
      {
        label: _t('Masshtab'),
        blocks: [
          big('fitWidth'),
          big('fitPage'),
          { rows: [['zoomOut', { cmd: 'zoomMenu', text: true, id: 'zoomLbl' }, 'zoomIn']] },
        ],
      },
      { label: _t('Koʻrinish'), blocks: [big('rotateView'), big('singlePage'), big('night')] },
      { label: _t('Matn'), blocks: [big('search'), big('copyText'), big('showFields')] },
    ],
  },
  {
    tab: 'annot',
    label: _t('Izoh'),
    // The tools for text and for the page come from toolsAmong, so this tab doesn't name them.
    // Colour and width are two rows of one control each, within a single block.
    groups: () => [
      { label: _t('Tanlash'), blocks: [big('selectTool')] },
      { label: _t('Matn'), blocks: toolsAmong('text').map(big) },
      { label: _t('Sahifa'), blocks: toolsAmong('page').map(big) },
      { label: _t('Koʻrinish'), blocks: [{ rows: [['markColor'], ['markWidth']] }] },
      { label: _t('Oʻchirish'), blocks: [big('deleteMark')] },
    ],
  },
  {
    tab: 'sign',
    label: _t('Toʻldirish va imzo'),
    // The label stands after the spread, so it wins over one that big might set: here the textMark
    // command goes by a name that suits filling in a form. The tools of the form and cover groups
    // follow the commands named by hand.
    groups: () => [
      { label: _t('Imzo'), blocks: [big('signature')] },
      {
        label: _t('Toʻldirish##form'),
        blocks: [{ ...big('textMark'), label: _t('Matn yozish') }, ...toolsAmong('form').map(big)],
      },
      { label: _t('Rasm'), blocks: [big('pictureMark'), big('stamp'), ...toolsAmong('cover').map(big)] },
      { label: _t('Maydonlar'), blocks: [big('addField')] },
      { label: _t('Forma'), blocks: [big('formCsv'), big('flatten')] },
    ],
  },
  {
    tab: 'pages',
    label: _t('Sahifalar'),
    groups: () => [
      { label: _t('Tartib'), blocks: [big('organize')] },
      { label: _t('Joriy sahifa'), blocks: [big('pageLeft'), big('pageRight'), big('pageDelete')] },
      { label: _t('Qoʻshish'), blocks: [big('addPdf'), big('addPicture'), big('addPage')] },
      { label: _t('Qismlar'), blocks: [big('extractPages'), big('splitPdf')] },
      { label: _t('Mundarija'), blocks: [big('pageNumbers'), big('watermark'), big('editOutline')] },
    ],
  },
  {
    tab: 'convert',
    label: _t('Aylantirish'),
    groups: () => [
      {
        label: _t('Boshqa formatga'),
        blocks: [big('convert'), big('toExcel'), big('toPictures'), big('fromPictures')],
      },
      { label: _t('Skaner'), blocks: [big('ocr')] },
      { label: _t('Fayllar'), blocks: [big('compress'), big('compare'), big('batch')] },
    ],
  },
  {
    tab: 'protect',
    label: _t('Himoya'),
    groups: () => [
      { label: _t('Parol va ruxsatlar'), blocks: [big('protect'), big('unprotect')] },
      { label: _t('Oʻchirish'), blocks: [big('redact'), big('applyRedaction')] },
      { label: _t('Tozalash'), blocks: [big('checkHidden')] },
    ],
  },
]

/** The list behind F1. */
export const keySections = (): KeySection[] => [
  { title: _t('Fayl'), rows: ['save', 'saveAs', 'print', 'undo', 'redo'] },
  {
    title: _t('Koʻrish va harakat'),
    rows: [
      'search',
      'findNext',
      'findPrev',
      'searchList',
      'pageNumber',
      ['Home / End', _t('Birinchi / oxirgi sahifa')],
      ['PgUp / PgDn', _t('Oldingi / keyingi sahifa')],
      'zoomIn',
      'zoomOut',
      'fitWidth',
      'fitPage',
      'sidebar',
      'outline',
    ],
  },
  {
    title: _t('Asboblar'),
    rows: ['ocr', 'toExcel', 'compare', 'deleteMark', 'leaveTool', 'shortcuts'],
  },
]

// What stands where in the title bar and the ribbon. A feature that adds a command gives it its place here.
import { chartButtons } from '../../charts/kinds'
import { big, labelled, type Place, type RibbonTab, spare } from '../../editor/ribbon'
import { conversionHint, newAlphabetTab } from '../../language/scripts/ribbon-groups'
import { _t } from '../../shell/texts/translate'
import { fontList, kindList, sizeList } from '../format/format-lists'

/**
 * Arranges commands by name in the title bar and in the tabs of the ribbon. A place is either the
 * bare name of a command or an object that overrides parts of its control, and big, labelled and
 * spare wrap a name for a certain look. The groups of a tab written out here are functions, so
 * their contents are built when asked for and not together with the list of tabs.
 */
export const titlePlaces: readonly Place[] = [
  'undo',
  'redo',
  'find',
  'autoSum',
  'fmtCurrency',
  'fmtPercent',
  'fillDown',
  'sortAsc',
  'filter',
  'quickFreeze',
  'print',
  'shortcuts',
  'about',
]

/**
 * The categories share the command fnCat and differ just in data-value, such as 'math' or 'fin'.
 * That value is what tells them apart, so it must not be translated along with the label.
 */
const functionsOf = (value: string, label: string): Place => ({
  cmd: 'fnCat',
  label,
  title: undefined,
  attributes: { 'data-value': value },
})

export const tabs = (): RibbonTab[] => [
  {
    tab: 'home',
    label: _t('Bosh sahifa'),
    // The helpers go to map by name, so they also receive the index and the array. A second
    // parameter added to big, labelled or spare would be filled with those here.
    groups: () => [
      {
        label: _t('Bufer'),
        blocks: [
          big('paste'),
          { cmd: 'pasteSpecial', label: undefined },
          { column: ['cut', 'copy', 'painter'].map(spare) },
        ],
      },
      {
        label: _t('Shrift'),
        blocks: [
          {
            rows: [
              [fontList(), sizeList()],
              ['bold', 'italic', 'underline', 'strike', 'borderMenu', 'fillMenu', 'colorMenu'],
            ],
          },
        ],
      },
      {
        label: _t('Tekislash'),
        blocks: [
          {
            rows: [
              ['vTop', 'vMid', 'vBot', labelled('wrap')],
              ['alignLeft', 'alignCenter', 'alignRight', labelled('merge')],
            ],
          },
        ],
      },
      {
        label: _t('Son'),
        blocks: [
          {
            rows: [
              [kindList(), 'numFormat'],
              ['currencyMenu', 'fmtPercent', 'fmtThousand', 'decInc', 'decDec'],
            ],
          },
        ],
      },
      {
        label: _t('Kataklar'),
        blocks: [{ column: ['insertMenu', 'deleteMenu', 'clearMenu'].map(labelled) }],
      },
      {
        label: _t('Tahrirlash'),
        blocks: [...['cfMenu', 'sortMenu'].map(big), { column: ['autoSum', 'find'].map(labelled) }],
      },
    ],
  },
  {
    tab: 'insert',
    label: _t('Qoʻshish##tab'),
    // The chart buttons come from chartButtons, so an entry added to that list appears here
    // without a change. The ending ##tab in the label above keeps its text distinct from the plain
    // word used elsewhere.
    groups: () => [
      {
        label: _t('Diagrammalar'),
        blocks: chartButtons.map(({ cmd }) => big(cmd)),
      },
      { label: _t('Boshqa'), blocks: ['insertFn', 'insertDate'].map(big) },
    ],
  },
  {
    tab: 'formulas',
    label: _t('Formulalar'),
    groups: () => [
      { label: _t('Funksiyalar'), blocks: ['sumMenu', 'insertFn', 'formulaGuide'].map(big) },
      {
        label: _t('Funksiyalar kutubxonasi'),
        blocks: [
          {
            column: [
              functionsOf('math', _t('Matematik')),
              functionsOf('logic', _t('Mantiqiy')),
              functionsOf('text', _t('Matn##functions')),
            ],
          },
          {
            column: [
              functionsOf('date', _t('Sana##functions')),
              functionsOf('lookup', _t('Qidirish##functions')),
              functionsOf('stat', _t('Statistik')),
            ],
          },
          { column: [functionsOf('fin', _t('Moliyaviy'))] },
        ],
      },
      { label: _t('Hisoblash'), blocks: ['showFormulas', 'recalc', 'namesMgr'].map(big) },
    ],
  },
  {
    tab: 'translit',
    label: _t('Lotin ↔ Кирилл'),
    // The first hint speaks of an online service with built-in rules to fall back on, the second
    // of converting without internet. The second text is repeated word for word for newAlphabetTab
    // below, so edit both together.
    groups: () => [
      { label: _t('Oʻgirish'), blocks: ['toCyr', 'toLat'].map(big) },
      conversionHint(
        _t(
          'Belgilangan kataklar, bitta katak tanlansa butun varaq oʻgiriladi, formulalardagi matnlar ham. Internet bor boʻlsa onlayn xizmat, boʻlmasa ichki qoidalar ishlaydi; formatlash saqlanadi.',
        ),
        _t(
          'Belgilangan kataklar, bitta katak tanlansa butun varaq internetsiz oʻgiriladi, formulalardagi matnlar ham. Havolalar va boshqa tildagi matn oʻzgarmaydi.',
        ),
      ),
    ],
  },
  newAlphabetTab(
    _t(
      'Belgilangan kataklar, bitta katak tanlansa butun varaq internetsiz oʻgiriladi, formulalardagi matnlar ham. Havolalar va boshqa tildagi matn oʻzgarmaydi.',
    ),
  ),
  {
    tab: 'data',
    label: _t('Maʼlumotlar'),
    groups: () => [
      { label: _t('Saralash va filtr'), blocks: ['sortAsc', 'sortDesc', 'sortDialog', 'filter'].map(big) },
      { label: _t('Maʼlumot vositalari'), blocks: ['dedupe', 'textToCols', 'dvMenu'].map(big) },
      { label: _t('Tahlil'), blocks: ['pivot', 'pivotRefresh'].map(big) },
      { label: _t('Himoya'), blocks: ['protect', 'unlockCells'].map(big) },
    ],
  },
  {
    tab: 'view',
    label: _t('Koʻrinish'),
    // The commands print and pageSetup come from the table that startPrinting returns.
    groups: () => [
      { label: _t('Koʻrsatish'), blocks: ['freezeMenu', 'gridlines', 'formulaBar'].map(big) },
      { label: _t('Masshtab'), blocks: ['zoom100', 'zoomSel'].map(big) },
      { label: _t('Chop etish'), blocks: ['print', 'pageSetup'].map(big) },
    ],
  },
]

// What stands where in the title bar and the ribbon.
import { big, labelled, type Place, type RibbonTab, spare } from '../../editor/ribbon'
import { conversionHint, newAlphabetTab } from '../../language/scripts/ribbon-groups'
import { _t } from '../../shell/texts/translate'

/**
 * A plain constant will do here, since it holds command names and no translated text.
 */
export const titlePlaces: readonly Place[] = ['undo', 'redo', 'find', 'print', 'shortcuts', 'about']

/**
 * The labels are translated when this is called. The groups are handed over as functions, not
 * called here, so listing the tabs builds none of their contents. The builders are constants
 * defined further down, so a call while this module is still loading would fail. The text given to
 * newAlphabetTab is also the second one of conversionHint in the translit tab; a new wording has
 * to go into both places.
 */
export const tabs = (): RibbonTab[] => [
  { tab: 'home', label: _t('Bosh sahifa'), groups: home },
  { tab: 'insert', label: _t('Qoʻshish##tab'), groups: insert },
  { tab: 'layout', label: _t('Maket'), groups: layout },
  { tab: 'translit', label: _t('Lotin ↔ Кирилл'), groups: cyrillic },
  newAlphabetTab(
    _t(
      'Belgilangan matn, belgilanmasa butun hujjat internetsiz oʻgiriladi. Havolalar, pochta manzillari va xorijiy soʻzlar oʻzgarmaydi.',
    ),
  ),
  { tab: 'review', label: _t('Tekshirish'), groups: review },
  { tab: 'view', label: _t('Koʻrinish'), groups: view },
]

/**
 * Taken from what the groups function of a RibbonTab returns, so the builders below are checked
 * against the ribbon's own type and follow its changes.
 */
type Groups = ReturnType<RibbonTab['groups']>

/**
 * A place is either a bare command name or an object that says more about it. The inner arrays of
 * rows are the lines of one block, so the order here is the order in the ribbon. The menus passed
 * through withoutCaret get menu: false, while shadeMenu is a bare name and doesn't. The label of
 * spellToggle must come after the spread, or the one from labelled could replace it.
 */
const home = (): Groups => [
  { label: _t('Bufer'), blocks: [big('paste'), { column: ['cut', 'copy', 'formatPainter'].map(spare) }] },
  {
    label: _t('Shrift'),
    blocks: [
      {
        rows: [
          [
            { select: 'fontFamily', title: _t('Shrift'), width: 160 },
            { select: 'fontSize', title: _t('Shrift oʻlchami'), width: 56 },
            'growFont',
            'shrinkFont',
            'removeFormat',
          ],
          [
            'bold',
            'italic',
            'underline',
            'strikeThrough',
            'subscript',
            'superscript',
            ...['highlightMenu', 'colorMenu', 'caseMenu'].map(withoutCaret),
          ],
        ],
      },
    ],
  },
  {
    label: _t('Paragraf'),
    blocks: [
      {
        rows: [
          [
            'insertUnorderedList',
            'insertOrderedList',
            withoutCaret('listMenu'),
            'outdent',
            'indent',
            withoutCaret('spacingMenu'),
          ],
          ['justifyLeft', 'justifyCenter', 'justifyRight', 'justifyFull', 'shadeMenu'],
        ],
      },
    ],
  },
  { label: _t('Uslublar'), blocks: [{ gallery: 'styles' }] },
  {
    label: _t('Tahrirlash'),
    blocks: [
      { column: [labelled('find'), labelled('replace'), { ...labelled('spellToggle'), label: _t('Imlo') }] },
    ],
  },
]

const insert = (): Groups => [
  { label: _t('Sahifalar'), blocks: [big('pageBreak')] },
  { label: _t('Jadvallar'), blocks: [big('tableMenu')] },
  { label: _t('Tasvirlar'), blocks: [big('image')] },
  { label: _t('Havolalar'), blocks: [big('link')] },
  { label: _t('Tuzilma'), blocks: ['tocMenu', 'caption'].map(big) },
  { label: _t('Izohlar'), blocks: ['footnote', 'endnote'].map(big) },
  { label: _t('Boshqa'), blocks: [{ column: ['hr', 'date', 'symbolMenu'].map(labelled) }] },
  { label: _t('Xatlar'), blocks: [big('mailMerge')] },
  { label: _t('Kolontitul'), blocks: ['pageNumbers', 'headerFooter'].map(big) },
]

/**
 * The two distances are fields, not buttons: each row holds one spaceField with its own id.
 */
const layout = (): Groups => [
  { label: _t('Sahifa sozlamalari'), blocks: ['marginsMenu', 'orientMenu', 'sizeMenu'].map(big) },
  {
    label: _t('Paragraf oraligʻi (pt)'),
    blocks: [
      {
        rows: [
          [spaceField('spBefore', _t('Paragrafdan oldin'))],
          [spaceField('spAfter', _t('Paragrafdan keyin'))],
        ],
      },
    ],
  },
  { label: _t('Paragraf'), blocks: [big('paraDialog')] },
]

/**
 * The hint takes two texts: the first tells of an online service with built-in rules to fall back
 * on, the second of conversion without internet.
 */
const cyrillic = (): Groups => [
  { label: _t('Oʻgirish'), blocks: ['toCyr', 'toLat'].map(big) },
  { label: _t('Oʻ, gʻ va tutuq belgisi'), blocks: ['fixApos', 'aposAuto'].map(big) },
  conversionHint(
    _t(
      'Belgilangan matn, belgilanmasa butun hujjat oʻgiriladi. Internet bor boʻlsa onlayn xizmat, boʻlmasa ichki qoidalar ishlaydi; formatlash saqlanadi.',
    ),
    _t(
      'Belgilangan matn, belgilanmasa butun hujjat internetsiz oʻgiriladi. Havolalar, pochta manzillari va xorijiy soʻzlar oʻzgarmaydi.',
    ),
  ),
]

/**
 * A command may stand in more than one tab: spellToggle is in the home tab too, and wordCount in
 * the view tab.
 */
const review = (): Groups => [
  { label: _t('Imlo'), blocks: ['spellToggle', 'spellNext', 'spellRecheck'].map(big) },
  { label: _t('Boshqa'), blocks: ['spellSettings', 'wordCount'].map(big) },
  { label: _t('Sharhlar'), blocks: ['addComment', 'cmtPane'].map(big) },
  {
    label: _t('Tuzatishlar'),
    blocks: [big('trackToggle'), { column: ['revPrev', 'revNext'] }, big('revAccept'), big('revReject')],
  },
]

const view = (): Groups => [
  { label: _t('Masshtab'), blocks: ['zoom100', 'zoomWidth'].map(big) },
  { label: _t('Koʻrsatish'), blocks: ['wordCount', 'toggleMarks', 'navPane'].map(big) },
]

/**
 * The label is used twice, beside the field and as its title: spaceField('spBefore', name) gives {
 * label: name, field: { select: 'spBefore', title: name, width: 60 } }.
 */
const spaceField = (id: string, label: string) => ({ label, field: { select: id, title: label, width: 60 } })

/** In the crowded rows of letters and paragraphs an icon alone says it. */
function withoutCaret(cmd: string): Place {
  // Takes the name alone, so it can be handed straight to map, whose index and array it ignores.
  return { cmd, menu: false }
}

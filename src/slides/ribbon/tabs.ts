// What stands where in the title bar and the ribbon. Names may stand here before their commands do: what no feature has
// added is left out.
import { big, labelled, type Place, type RibbonTab, spare } from '../../editor/ribbon'
import { newAlphabetTab } from '../../language/scripts/ribbon-groups'
import { _t } from '../../shell/texts/translate'
import { animationTab } from '../animations/animation-commands'
import { transitionTab } from '../animations/transition-commands'
import { sizeGroup } from '../elements/size-fields'
import { keysHint } from '../show/keys-hint'
import { fontList, sizeList } from '../text/format/font-lists'

/**
 * The order here is the order of the places. A plain name brings no settings of its own, while
 * showFromStart is given text and a shorter label for this spot alone; on the show tab the same
 * command stands without them.
 */
export const titlePlaces = (): readonly Place[] => [
  'undo',
  'redo',
  { cmd: 'showFromStart', text: true, label: _t('Namoyish') },
  'print',
  'shortcuts',
  'about',
]

/** More of the button before it. */
const caretOnly = (cmd: string): Place => ({ cmd, label: '' })

/** Its icon says enough. */
const noCaret = (cmd: string): Place => ({ cmd, menu: false, attributes: { 'aria-haspopup': 'menu' } })

/** In the status bar, before the zoom. */
export const viewPlaces = (): readonly Place[] => [
  { cmd: 'toggleNotes', icon: undefined, label: _t('Eslatmalar') },
  { cmd: 'zoomFit', icon: undefined, label: _t('Moslash') },
]

/**
 * Tabs follow the order of this array. Labels are translated when tabs is called, but the groups
 * of the tabs written out here are functions, so their blocks and elements are made only when
 * groups is called. The tabs for transitions, animations and the new alphabet come whole from
 * their own modules and are only placed here.
 */
export const tabs = (): RibbonTab[] => [
  {
    tab: 'home',
    label: _t('Bosh sahifa'),
    // In a row the order carries meaning: bulletMenu and numberMenu have an empty label and must
    // directly follow bullets and numbering, whose menus they open. The helpers go straight to
    // map, which also hands them the index, so a second parameter added to big, labelled or spare
    // would receive 0, 1, 2 here.
    groups: () => [
      { label: _t('Bufer'), blocks: [big('paste'), { column: ['cut', 'copy', 'duplicate'].map(spare) }] },
      {
        label: _t('Slaydlar'),
        blocks: [big('newSlideMenu'), { column: ['layoutMenu', 'dupSlide', 'delSlide'].map(labelled) }],
      },
      {
        label: _t('Shrift'),
        blocks: [
          {
            rows: [
              [fontList(), sizeList(), 'growFont', 'shrinkFont', 'removeFormat'],
              [
                'bold',
                'italic',
                'underline',
                'strike',
                'subscript',
                'superscript',
                'highlightMenu',
                'colorMenu',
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
                'bullets',
                caretOnly('bulletMenu'),
                'numbering',
                caretOnly('numberMenu'),
                'levelDown',
                'levelUp',
                noCaret('spacingMenu'),
              ],
              ['alignL', 'alignC', 'alignR', 'alignJ', noCaret('valignMenu'), noCaret('autofitMenu')],
            ],
          },
        ],
      },
      {
        label: _t('Chizish'),
        blocks: [big('shapeMenu'), { column: ['arrangeMenu', 'alignMenu', 'groupMenu'].map(labelled) }],
      },
    ],
  },
  {
    tab: 'insert',
    label: _t('Qoʻshish##tab'),
    // A command may stand on several tabs: newSlideMenu and shapeMenu are on the home tab too, and
    // footer is on the design tab. A renamed command has to be changed in each place.
    groups: () => [
      { label: _t('Slaydlar'), blocks: [big('newSlideMenu')] },
      { label: _t('Jadvallar'), blocks: [big('tableMenu')] },
      { label: _t('Tasvirlar'), blocks: ['image', 'shapeMenu', 'chart'].map(big) },
      { label: _t('Media'), blocks: [big('media')] },
      { label: _t('Matn'), blocks: ['textbox', 'link', 'slideNum', 'footer'].map(big) },
    ],
  },
  {
    tab: 'design',
    label: _t('Dizayn'),
    groups: () => [
      { label: _t('Mavzular'), blocks: [{ gallery: 'themeGallery' }] },
      { label: _t('Oʻz mavzuingiz'), blocks: [big('themeDesigner')] },
      { label: _t('Sozlash'), blocks: ['bgMenu', 'sizeMenu', 'masterView', 'noMaster', 'footer'].map(big) },
    ],
  },
  {
    tab: 'format',
    label: _t('Format'),
    // The two table columns are read across: rowAdd beside rowDel, colAdd beside colDel,
    // mergeCells beside splitCells, so a change of order in one needs the same in the other.
    // sizeGroup gives a whole group and therefore stands among the groups, not within blocks.
    groups: () => [
      {
        label: _t('Shakl uslubi'),
        blocks: [
          { column: ['fillMenu', 'strokeMenu', 'widthMenu'].map(labelled) },
          { column: ['dashMenu', 'arrowMenu', 'alphaMenu'].map(labelled) },
        ],
      },
      { label: _t('Rasm'), blocks: [big('imageFx')] },
      {
        label: _t('Jadval##table'),
        blocks: [
          { column: ['rowAdd', 'colAdd', 'mergeCells'].map(labelled) },
          { column: ['rowDel', 'colDel', 'splitCells'].map(labelled) },
          big('cellFillMenu'),
        ],
      },
      {
        label: _t('Joylashtirish'),
        blocks: [
          { column: ['arrangeMenu', 'alignMenu', 'groupMenu'].map(labelled) },
          { column: ['rotateMenu', 'lock'].map(labelled) },
        ],
      },
      sizeGroup(),
    ],
  },
  transitionTab(),
  animationTab(),
  {
    tab: 'show',
    label: _t('Slayd namoyishi'),
    // keysHint returns a finished paragraph, not the name of a command, hence the element block.
    // It is called inside groups, so each call makes a new node; a DOM node has one parent, and a
    // shared one would leave its old place when put into another.
    groups: () => [
      {
        label: _t('Namoyishni boshlash'),
        blocks: ['showFromStart', 'showFromCurrent', 'presenter'].map(big),
      },
      { label: _t('Sozlash'), blocks: [big('hideSlide')] },
      { label: _t('Tugmalar##show'), blocks: [{ element: keysHint() }] },
    ],
  },
  {
    tab: 'view',
    label: _t('Koʻrinish'),
    // zoomFit and toggleNotes also stand in viewPlaces, where they have their own labels and no
    // icon; those settings do not reach the buttons here.
    groups: () => [
      { label: _t('Masshtab'), blocks: ['zoomFit', 'zoom100'].map(big) },
      { label: _t('Koʻrinish'), blocks: ['sorter', 'masterView'].map(big) },
      { label: _t('Koʻrsatish'), blocks: ['toggleNotes', 'addSection'].map(big) },
    ],
  },
  {
    tab: 'script',
    label: _t('Lotin ↔ Кирилл'),
    groups: () => [{ label: _t('Oʻgirish'), blocks: ['toCyr', 'toLat'].map(big) }],
  },
  newAlphabetTab(
    _t(
      'Butun taqdimot oʻgiriladi: matn, jadval va eslatmalar. Internet kerak emas. Havola, pochta manzili va chet soʻzlar (Windows, Excel) oʻzgarmaydi.',
    ),
  ),
]

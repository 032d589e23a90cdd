// What can be put into the text.
import type { RibbonPanel } from '../../shell/frame/ribbon'
import { _t } from '../../shell/texts/translate'
import { big, bigMenu } from './controls'

/**
 * Describes the insert tab as groups of big buttons, those with a menu made by bigMenu and the
 * others by big. Each button is a block of its own, without rows or columns, so panels.ts tests
 * them one by one: without pageNumbers its group would still show headerFooter, and without both
 * the group itself would go. Where no title is passed, as for the image, it stays undefined and
 * the label is the only text. The page number button needs an id, which big and bigMenu don't
 * take, so it is spread into a new object. The text key of the tab's label also heads a section in
 * both key lists.
 */
export const insertTab = (): RibbonPanel => ({
  tab: 'insert',
  label: _t('Qoʻshish##tab'),
  groups: [
    {
      label: _t('Sahifalar'),
      blocks: [big('pageBreak', 'pagebreak', _t('Sahifa\nuzilishi'), _t('Sahifa uzilishi (Ctrl+Enter)'))],
    },
    { label: _t('Jadvallar'), blocks: [bigMenu('tableMenu', 'table', _t('Jadval##table'))] },
    { label: _t('Tasvirlar'), blocks: [big('image', 'image', _t('Rasm'))] },
    { label: _t('Havolalar'), blocks: [big('link', 'link', _t('Havola'), _t('Havola (Ctrl+K)'))] },
    {
      label: _t('Tuzilma'),
      blocks: [
        bigMenu('tocMenu', 'tocdoc', _t('Mundarija'), _t('Sarlavhalardan avtomatik mundarija')),
        big(
          'caption',
          'caption',
          _t('Rasm/jadval\nnomi'),
          _t('Rasm yoki jadval nomi — avtomatik raqam bilan (1-rasm, 2-jadval)'),
        ),
      ],
    },
    {
      label: _t('Izohlar'),
      blocks: [
        big('footnote', 'footnote', _t('Sahifa\nostiga izoh'), _t('Sahifa ostiga izoh (Ctrl+Alt+F)')),
        big('endnote', 'endnote', _t('Hujjat\noxiriga izoh'), _t('Hujjat oxiriga izoh (Ctrl+Alt+D)')),
      ],
    },
    {
      label: _t('Boshqa'),
      blocks: [
        big('hr', 'hr', _t('Chiziq')),
        bigMenu('date', 'calendar', _t('Sana')),
        bigMenu('symbolMenu', 'omega', _t('Belgi')),
      ],
    },
    {
      label: _t('Xatlar'),
      blocks: [
        big(
          'mailMerge',
          'mailmerge',
          _t('Ommaviy\nxat'),
          _t('Bitta xatni Excel/CSV roʻyxatidagi har bir oluvchi uchun tayyorlash'),
        ),
      ],
    },
    {
      label: _t('Kolontitul'),
      blocks: [
        {
          ...bigMenu(
            'pageNumbers',
            'pageNum',
            _t('Sahifa\nraqamlari'),
            _t('Sahifa raqami: pastda, yuqorida, «Sahifa 1 / 10»'),
          ),
          id: 'pnBtn',
        },
        big(
          'headerFooter',
          'hfedit',
          _t('Kolontitul'),
          _t('Yuqori va pastki kolontitul: matn, sahifa raqami, sana; birinchi sahifa alohida'),
        ),
      ],
    },
  ],
})

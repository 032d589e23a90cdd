// The phone's layout of the screen: a bar along the lower edge whose buttons open the commands of a group as a sheet.

import { h } from '../../shell/base/dom'
import { ribbonControl } from '../../shell/frame/late-panels'
import { onBack } from '../../shell/input/back'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { menu } from '../../shell/ui/menu'
import { toolsAmong } from '../marks/kinds/kinds'
import { commands, menuItems } from '../screen/commands'
import type { PdfScreen } from '../screen/screen'

interface Group {
  name: string
  label: string
  icon: string
  /** The heading of its sheet, where it says more than the button. */
  title?: string
  /** Commands by name. Those that no feature has added are left out, and with the last one the group. */
  entries: readonly string[]
}

const groups = (): Group[] => [
  {
    name: 'view',
    label: _t('Koʻrish'),
    icon: 'book',
    entries: [
      'sidebar',
      'search',
      'compare',
      'fitWidth',
      'fitPage',
      'singlePage',
      'rotateView',
      'night',
      'goToPage',
    ],
  },
  {
    name: 'annot',
    label: _t('Izoh'),
    icon: 'note',
    entries: [
      ...toolsAmong('text'),
      ...toolsAmong('page'),
      '-',
      'markColor',
      'markWidth',
      'undo',
      'notesList',
    ],
  },
  {
    name: 'sign',
    label: _t('Imzo'),
    icon: 'sign',
    title: _t('Toʻldirish va imzo'),
    entries: [
      'signature',
      'textMark',
      ...toolsAmong('form'),
      'pictureMark',
      '-',
      'stamp',
      ...toolsAmong('cover'),
      'undo',
      '-',
      'addField',
      'showFields',
      'formCsv',
      'flatten',
    ],
  },
  {
    name: 'pages',
    label: _t('Sahifalar'),
    icon: 'grid',
    entries: [
      'organize',
      'pageLeft',
      'pageRight',
      'pageDelete',
      'undo',
      '-',
      'addPdf',
      'addPicture',
      'addPage',
      '-',
      'extractPages',
      'splitPdf',
      '-',
      'pageNumbers',
      'watermark',
      'editOutline',
    ],
  },
  {
    name: 'convert',
    label: _t('Aylantirish##bar'),
    icon: 'pdf2doc',
    entries: [
      'convert',
      'toExcel',
      'ocr',
      'batch',
      'toPictures',
      'fromPictures',
      'compress',
      '-',
      'protect',
      'unprotect',
      'redact',
      'applyRedaction',
      'checkHidden',
      '-',
      'print',
      'save',
      'share',
      'shareLink',
    ],
  },
]

export function phoneBar(screen: PdfScreen): HTMLElement {
  const isThere = (name: string) => commands.table.has(name)
  const isLocked = () => Boolean(screen.protection || screen.file?.isProtected)
  /** What the open document has no use for, as the fields of a form. */
  const isHidden = (name: string) =>
    name === 'showFields'
      ? ribbonControl(`[data-cmd="${name}"]`)?.hidden
      : name === 'unprotect' && !isLocked()
  // What stands in the title bar anyway makes no group of its own.
  const always = new Set(['print', 'save', 'share', 'undo', 'showFields'])
  const shown = groups().filter(({ entries }) => entries.some(name => isThere(name) && !always.has(name)))
  return h(
    'nav',
    { class: 'pdf-mbar no-print', 'aria-label': _t('Asboblar') },
    shown.map(({ name, label, icon: picture, title, entries }) =>
      h(
        'button',
        {
          type: 'button',
          'data-mgroup': name,
          'aria-haspopup': 'menu',
          onclick: () =>
            menu(
              null,
              [
                { header: title ?? label },
                ...menuItems(
                  screen,
                  entries.filter(name => !isHidden(name)),
                ),
              ],
              { x: 0, y: 0 },
            ),
        },
        h('span', { html: icon(picture) }),
        label,
      ),
    ),
  )
}

/** Back closes what lies over the pages, the search first. */
export function startBack(...close: readonly (() => boolean)[]): void {
  onBack(() => close.some(one => one()))
}

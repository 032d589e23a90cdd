// Where the commands stand in the title bar and the ribbon. Those that no feature has added are left out.
import { _t } from '../../shell/texts/translate'
import { big, type Place, type RibbonTab } from '../screen/command'

export const TITLE: readonly Place[] = [
  'search',
  'print',
  'share',
  { cmd: 'save', text: true, primary: true },
  { cmd: 'more', id: 'moreBtn', menu: false },
]

export const tabs = (): RibbonTab[] => [
  {
    tab: 'view',
    label: _t('Koʻrish'),
    groups: [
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
      { label: _t('Matn'), blocks: [big('search'), big('copyText'), big('compare'), big('showFields')] },
    ],
  },
]

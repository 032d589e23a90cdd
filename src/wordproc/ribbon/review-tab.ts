// Spelling, comments and tracked changes.
import type { RibbonPanel } from '../../shell/frame/ribbon'
import { _t } from '../../shell/texts/translate'
import { big, bigMenu } from './controls'

/**
 * Describes the review tab: spelling, comments and tracked changes. Spell checking, the comments
 * pane and tracking get an id by spreading the button into a new object, since big takes none. The
 * spelling toggle is on the home tab as well, under the same command but with another id, because
 * an id must be unique in the page. Steps between changes share a small column, which panels.ts
 * drops if neither command exists, while accepting and rejecting are big buttons with menus of
 * their own.
 */
export const reviewTab = (): RibbonPanel => ({
  tab: 'review',
  label: _t('Tekshirish'),
  groups: [
    {
      label: _t('Imlo'),
      blocks: [
        { ...big('spellToggle', 'spell', _t('Imlo\ntekshiruvi')), id: 'spellBtn' },
        big('spellNext', 'nexterr', _t('Keyingi\nxato')),
        big('spellRecheck', 'rotCw', _t('Qayta\ntekshirish')),
      ],
    },
    {
      label: _t('Boshqa'),
      blocks: [
        big('spellSettings', 'settings', _t('Sozlamalar')),
        big('wordCount', 'wordcount', _t('Soʻzlar\nsoni')),
      ],
    },
    {
      label: _t('Sharhlar'),
      blocks: [
        big('addComment', 'comment', _t('Sharh\nqoʻshish'), _t('Belgilangan matnga sharh (Ctrl+Alt+M)')),
        {
          ...big('cmtPane', 'sidebar', _t('Sharhlar'), _t('Barcha sharhlar oʻng tomonda')),
          id: 'cmtPaneBtn',
        },
      ],
    },
    {
      label: _t('Tuzatishlar'),
      blocks: [
        {
          ...big(
            'trackToggle',
            'pen',
            _t('Tuzatishlarni\nkuzatish'),
            _t(
              'Yozilgan va oʻchirilgan matn rang bilan belgilanadi; keyin qabul qilish yoki rad etish mumkin (Ctrl+Shift+E)',
            ),
          ),
          id: 'trackBtn',
        },
        {
          column: [
            { cmd: 'revPrev', icon: 'up', title: _t('Oldingi tuzatish') },
            { cmd: 'revNext', icon: 'down', title: _t('Keyingi tuzatish') },
          ],
        },
        bigMenu('revAccept', 'check', _t('Qabul\nqilish')),
        bigMenu('revReject', 'close', _t('Rad\netish')),
      ],
    },
  ],
})

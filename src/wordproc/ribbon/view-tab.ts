// How the document is shown.
import type { RibbonPanel } from '../../shell/frame/ribbon'
import { _t } from '../../shell/texts/translate'
import { big } from './controls'

/**
 * Built anew at each call, with the labels translated then. Where a button needs an id or a state,
 * the result of big is spread first and these are added after it, so they win; marksBtn starts as
 * on.
 */
export const viewTab = (): RibbonPanel => ({
  tab: 'view',
  label: _t('Koʻrinish'),
  groups: [
    {
      label: _t('Masshtab'),
      blocks: [big('zoom100', 'zoom', '100%'), big('zoomWidth', 'fitW', _t('Sahifa\nkengligi'))],
    },
    {
      label: _t('Koʻrsatish'),
      blocks: [
        big('wordCount', 'wordcount', _t('Soʻzlar\nsoni')),
        { ...big('toggleMarks', 'ruler', _t('Sahifa\nchegaralari')), id: 'marksBtn', on: true },
        {
          ...big(
            'navPane',
            'navpane',
            _t('Navigatsiya\npaneli'),
            _t('Sarlavhalar roʻyxati — bosilganda oʻsha joyga oʻtiladi'),
          ),
          id: 'navBtn',
        },
      ],
    },
  ],
})

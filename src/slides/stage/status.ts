// The facts in the status bar: which slide stands on the stage, and the theme.

import { themeLabel, themeOf } from '../../deck/themes/theme-of'
import { showText } from '../../shell/frame/status-bar'
import { _t } from '../../shell/texts/translate'
import type { Stage } from './stage'

export function startStatus(stage: Stage): void {
  const show = () => {
    const { deck, cur, master } = stage
    const place = { n: cur + 1, total: deck.slides.length }
    showText('stSlide', master ? _t('Namuna##master') : _t('{n}-slayd, jami {total}', place))
    showText('stTheme', _t('Mavzu: {name}', { name: themeLabel(themeOf(deck)) }))
  }
  stage.on('slide', show)
  show()
}

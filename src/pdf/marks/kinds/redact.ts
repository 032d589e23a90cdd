// A place that will be removed from its page. It is only marked, and never written into the file.
import { _t } from '../../../shell/texts/translate'
import type { AreaMark } from '../../screen/mark'
import { area, areaTool, around } from './families/area'
import type { MarkKind } from './kind'

export const redact: MarkKind<AreaMark> = {
  ...area,
  label: 'Oʻchiriladigan joy',
  tool: areaTool('redact', '#dc2626', () =>
    _t('Butunlay oʻchiriladigan joyni belgilang — keyin «Belgilanganlarni oʻchirish»'),
  ),
  parts: ({ rect }) => [{ area: [around(rect)], fill: '#0f172a', opacity: 0.22 }],
}

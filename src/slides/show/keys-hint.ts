// The keys of the show, told in the ribbon. Names of keys are bold.

import { h } from '../../shell/base/dom'
import { _t, macKeys } from '../../shell/texts/translate'

export function keysHint(): HTMLElement {
  const text = _t(
    'Namoyish paytida: <b>→ / Probel / sichqoncha</b> — keyingi slayd, <b>←</b> — oldingi, <b>B</b> — qora ekran, <b>Home / End</b> — birinchi / oxirgi, <b>Esc</b> — chiqish.',
  )
  const parts = macKeys(text).split(/<\/?b>/)
  return h(
    'p',
    { class: 'hint keys-hint' },
    parts.map((part, at) => (at % 2 ? h('b', null, part) : part)),
  )
}

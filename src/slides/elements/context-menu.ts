// The menus of the right button: on elements, on the empty slide, and in a text that is edited.
import { isTouch } from '../../shell/base/pointer-kind'
import { longPress } from '../../shell/input/long-press'
import { isReading } from '../../shell/input/phone-layout'
import { menu } from '../../shell/ui/menu'
import { menuItems } from '../stage/commands'
import { elementAt } from '../stage/pointer/start-pointer'
import type { Stage } from '../stage/stage'
import { isOneGroup } from './arrange-commands'

/** Commands that no feature has added yet are left out. */
const onElements = (stage: Stage): string[] => {
  const { els, primary } = stage.selection
  const special = { image: ['imageFx'], chart: ['chartData'] }[primary?.type as string] ?? []
  const linked = primary && primary.type !== 'chart' && primary.type !== 'table' && primary.type !== 'media'
  return [
    'cut',
    'copy',
    'paste',
    'duplicate',
    '-',
    ...(els.length > 1 && !isOneGroup(els) ? ['group'] : []),
    ...(els.some(el => el.g) ? ['ungroup'] : []),
    'lock',
    ...(linked ? ['link'] : []),
    ...special,
    'animMenu',
    '-',
    'toFront',
    'forward',
    'backward',
    'toBack',
    '-',
    'deleteEls',
  ]
}
const ON_SLIDE = ['paste', '-', 'newSlide', 'bgMenu', 'layoutMenu']
const IN_TEXT = ['cut', 'copy', 'paste', '-', 'endText']

export function startContextMenu(stage: Stage): void {
  stage.view.area.addEventListener('contextmenu', event => {
    // A misspelt word has a menu of its own.
    if (event.defaultPrevented) return
    const typing = event.target instanceof Element && event.target.closest('[contenteditable]')
    // Two taps on a word select it, and the phone shows its own menu for text.
    if (typing && isTouch()) return
    event.preventDefault()
    if (isReading() || !(event.target instanceof Element)) return
    const el = typing ? undefined : elementAt(stage, event.target)
    if (el && !stage.selection.has(el)) stage.selection.select(el)
    const rows = typing ? IN_TEXT : stage.selection.els.length ? onElements(stage) : ON_SLIDE
    menu(null, menuItems(stage, rows), { x: event.clientX, y: event.clientY })
  })
  // Not every phone tells of a held finger by itself.
  longPress(
    stage.view.area,
    ({ clientX, clientY }, { target }) =>
      target?.dispatchEvent(
        new MouseEvent('contextmenu', { clientX, clientY, bubbles: true, cancelable: true }),
      ),
    { filter: ({ target }) => target instanceof Element && !target.closest('[contenteditable]') },
  )
}

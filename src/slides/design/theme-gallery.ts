// The themes as small slides: as many as fit in the ribbon, and all of them in a menu.

import { dims } from '../../deck/size'
import { THEMES } from '../../deck/themes/built-in'
import { changeTheme } from '../../deck/themes/change-theme'
import { themeLabel } from '../../deck/themes/theme-of'
import type { DeckTheme } from '../../deck/themes/types'
import { h } from '../../shell/base/dom'
import { withControl } from '../../shell/frame/late-panels'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { closeMenu, menu } from '../../shell/ui/menu'
import { menuItems } from '../stage/commands'
import type { Stage } from '../stage/stage'
import { stamp, themePicture } from './theme-pictures'

/** No higher than the ribbon has room for. */
const MOST = { w: 104, h: 58.5 }

/** Between the tiles of the strip, and around them for the frame of the one in use, in px. */
const [GAP, EDGE] = [6, 2]

export const startThemeGallery = (stage: Stage): void =>
  withControl('#themeGallery', gallery => fill(gallery, stage))

function fill(gallery: HTMLElement, stage: Stage): void {
  const more = h('button', {
    type: 'button',
    class: 'btn theme-more',
    title: _t('Barcha mavzular'),
    'aria-label': _t('Barcha mavzular'),
    'aria-haspopup': 'menu',
    html: icon('caret', 'caret'),
    // The default of this event would move the focus to the button, away from a text that is being
    // written.
    onmousedown: (event: Event) => event.preventDefault(),
    onclick: () =>
      menu(more, [
        { header: _t('Barcha mavzular') },
        { el: h('div', { class: 'theme-grid' }, tiles(stage)) },
        '-',
        ...menuItems(stage, ['themeDesigner']),
      ]),
  })
  const strip = h('div', { class: 'theme-strip' })
  gallery.append(strip, more)
  for (const around of ['.panel', '.group']) gallery.closest(around)?.classList.add('gives-way')

  // Place of the leftmost tile that shows. It is kept from call to call, so that the strip moves
  // no further than it must.
  let first = 0
  /** As many as there is room for, the one in use among them. */
  const showSome = () => {
    const all = [...strip.children] as HTMLElement[]
    // A hidden tile has no width, so one that shows is measured. Without a width, as when the
    // strip isn't laid out, everything stays as it is.
    const width = all.find(({ hidden }) => !hidden)?.offsetWidth
    if (!width) return
    // A row of n tiles has n - 1 gaps, hence the one GAP added. A strip of 450 px with tiles of
    // 104 has room for (450 - 4 + 6) / 110, rounded down to 4.
    const room = Math.max(1, Math.floor((strip.clientWidth - 2 * EDGE + GAP) / (width + GAP)))
    const chosen = all.findIndex(each => each.matches('.on'))
    // The inner part keeps the row from starting after the chosen tile or leaving room at its end;
    // the last term brings in a chosen tile beyond the right edge. With 15 tiles, room for 4,
    // first at 0 and place 6 chosen, it gives 6 - 4 + 1 = 3, so places 3 to 6 show. With no tile
    // chosen, -1, the row begins at 0.
    first = Math.max(0, Math.min(first, chosen, all.length - room), chosen - room + 1)
    for (const [at, each] of all.entries()) each.hidden = at < first || at >= first + room
  }
  new ResizeObserver(showSome).observe(strip)

  let shown = false
  let drawn = ''
  const draw = () => {
    const { theme, customTheme, size, master } = stage.deck
    // Typing changes no theme.
    const look = JSON.stringify([theme, customTheme, size, master])
    // Nothing is drawn while the gallery is out of view, nor when the look is the one drawn last.
    if (!shown || look === drawn) return
    drawn = look
    // Asked before the tiles are replaced, as the focus goes with the old ones. If none had it,
    // this is -1 and no new tile gets it.
    const held = [...strip.children].findIndex(each => each === document.activeElement)
    const all = tiles(stage)
    strip.replaceChildren(...all)
    showSome()
    // Who chooses by keyboard goes on from there.
    all[held]?.focus()
  }
  new IntersectionObserver(entries => {
    shown = entries.some(({ isIntersecting }) => isIntersecting)
    draw()
  }).observe(gallery)
  stage.on('change', ({ slides }) => slides === 'all' && draw())
  stage.on('slide', draw)
}

/** The deck's own theme stands first. */
function tiles(stage: Stage): HTMLElement[] {
  const { customTheme } = stage.deck
  // The key is set to what deck.theme holds for such a theme: tile() compares the two to mark the
  // one in use.
  const themes = [...(customTheme ? [{ ...customTheme, key: 'custom' }] : []), ...Object.values(THEMES)]
  return themes.map(theme => tile(stage, theme))
}

function tile(stage: Stage, theme: DeckTheme): HTMLElement {
  const [width, height] = dims(stage.deck)
  const name = themeLabel(theme)
  const current = stage.deck.theme === theme.key
  return h(
    'button',
    {
      type: 'button',
      class: current ? 'theme-tile on' : 'theme-tile',
      title: name,
      'aria-label': name,
      'aria-pressed': String(current),
      onmousedown: (event: Event) => event.preventDefault(),
      onclick: () => {
        closeMenu()
        setTheme(stage, theme.key)
      },
    },
    themePicture(stage.deck, theme, stamp, width * Math.min(MOST.w / width, MOST.h / height)),
    h('span', null, name),
  )
}

function setTheme(stage: Stage, key: string): void {
  // Pressing the theme in use ends here and reports no change. Otherwise the writing of a text is
  // ended first, before the theme changes under it.
  if (stage.hooks.readOnly() || stage.deck.theme === key) return
  stage.hooks.endText()
  changeTheme(stage.deck, key)
  stage.changed('deck')
}

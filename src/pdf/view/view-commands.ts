// Moving through the pages and choosing how they are shown.

import { readSetting, writeSetting } from '../../shell/base/settings-store'
import { isPhone } from '../../shell/input/phone-layout'
import { _t } from '../../shell/texts/translate'
import { prompt } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import type { PdfCommands } from '../screen/commands'
import type { PdfScreen } from '../screen/screen'
import { nextZoom, TRUE_SIZE, type Zoom } from './column'

const SETTING = 'kelvara.pdf.'
/**
 * In parts of the true size, as zoomOf gives it: 1.25 is offered as 125%.
 */
const SHOWN = [0.5, 0.75, 1, 1.25, 1.5, 2, 3, 4]

/**
 * The scale of the view is in pixels for each point; divided by the true size, 1 means 100%. The
 * steps and the menu count in this measure.
 */
export const zoomOf = ({ view }: PdfScreen): number => view.scale / TRUE_SIZE

/** A zoom by name is kept for the next document, a number is not. */
export function setZoom({ view }: PdfScreen, zoom: Zoom): void {
  view.setZoom(zoom)
  // The name "auto" is written too, though restoreView acts only on "width" and "page": it
  // replaces an older name, and the next document keeps the zoom its view starts with.
  if (typeof zoom === 'string') writeSetting(`${SETTING}zoom`, zoom)
}

const isNight = () => document.body.classList.contains('night')

/**
 * The class on the body is the only state while the program runs; isNight reads it back, so no
 * second flag can disagree with it.
 */
function setNight(on: boolean): void {
  document.body.classList.toggle('night', on)
  writeSetting(`${SETTING}night`, on ? '1' : '')
}

function setSingle({ view }: PdfScreen, on: boolean): void {
  view.setSingle(on)
  writeSetting(`${SETTING}single`, on ? '1' : '')
}

/** The page as it was shown last time. A phone always shows all pages in its width. */
export function restoreView({ view }: PdfScreen): void {
  const zoom = readSetting(`${SETTING}zoom`)
  // Goes straight to the view, not through setZoom above, so that the width forced on a phone does
  // not overwrite the kept choice.
  if (isPhone()) view.setZoom('width')
  else if (zoom === 'width' || zoom === 'page') view.setZoom(zoom)
  if (!isPhone() && readSetting(`${SETTING}single`)) view.setSingle(true)
  // Unlike the zoom and the single page, night holds on a phone as well.
  if (readSetting(`${SETTING}night`)) setNight(true)
}

/**
 * None of these commands changes the file, so each is marked for read-only use. What they show as
 * switched on is asked of the view or the body when needed, not kept here.
 */
export const viewCommands: PdfCommands = {
  firstPage: {
    label: 'Birinchi sahifa',
    icon: 'first',
    keys: 'Home',
    inReadOnly: true,
    run: ({ view }) => view.goTo(1),
  },
  prevPage: {
    label: 'Oldingi sahifa',
    icon: 'prev',
    inReadOnly: true,
    run: ({ view }) => view.goTo(view.current - 1),
  },
  nextPage: {
    label: 'Keyingi sahifa',
    icon: 'next',
    inReadOnly: true,
    run: ({ view }) => view.goTo(view.current + 1),
  },
  lastPage: {
    label: 'Oxirgi sahifa',
    icon: 'last',
    keys: 'End',
    inReadOnly: true,
    // Pages count from 1, so the length of the list is the number of the last one.
    run: ({ view }) => view.goTo(view.pages.length),
  },

  fitWidth: {
    label: 'Sahifa kengligida',
    short: 'Kenglik##fit',
    icon: 'fitW',
    keys: 'Ctrl+0',
    keysIn: 'page',
    // Compares the name, not the size: a zoom chosen as a number leaves this off even where it
    // happens to fill the width.
    on: ({ view }) => view.zoom === 'width',
    inReadOnly: true,
    run: screen => setZoom(screen, 'width'),
  },
  fitPage: {
    label: 'Butun sahifa',
    tip: 'Butun sahifa koʻrinsin',
    icon: 'fitP',
    keys: 'Ctrl+9',
    keysIn: 'page',
    on: ({ view }) => view.zoom === 'page',
    inReadOnly: true,
    run: screen => setZoom(screen, 'page'),
  },
  zoomOut: {
    label: 'Kichraytirish',
    icon: 'minus',
    keys: 'Ctrl+-',
    keysIn: 'page',
    inReadOnly: true,
    // Steps from the size now on the screen, also when a fit by name led to it. The result is a
    // number, so the fit ends and the kept name stays.
    run: screen => setZoom(screen, nextZoom(zoomOf(screen), -1)),
  },
  zoomIn: {
    label: 'Kattalashtirish',
    icon: 'plus',
    keys: 'Ctrl++',
    alsoKeys: ['Ctrl+=', 'Ctrl+Shift+='],
    keysIn: 'page',
    inReadOnly: true,
    run: screen => setZoom(screen, nextZoom(zoomOf(screen), 1)),
  },
  zoomMenu: {
    label: 'Masshtab',
    inReadOnly: true,
    // Built at each call, so the marks follow the present zoom. A percentage is marked within half
    // a percent, as 100% at 1.004, and may be marked together with a fit by name.
    menu: screen => [
      { label: _t('Avtomatik'), on: screen.view.zoom === 'auto', action: () => setZoom(screen, 'auto') },
      'fitWidth',
      'fitPage',
      '-',
      ...SHOWN.map(zoom => ({
        label: `${zoom * 100}%`,
        on: Math.abs(zoomOf(screen) - zoom) < 0.005,
        action: () => setZoom(screen, zoom),
      })),
    ],
  },

  goToPage: {
    label: 'Sahifaga oʻtish...',
    icon: 'fwd',
    inReadOnly: true,
    async run({ view }) {
      const label = _t('Sahifa raqami (1–{n})', { n: view.pages.length })
      const wanted = Number.parseInt(
        (await prompt(_t('Sahifaga oʻtish'), label, `${view.current}`)) ?? '',
        10,
      )
      // Letters give NaN, which like 0 moves nothing; "12a" still leads to page 12.
      if (wanted) view.goTo(wanted)
    },
  },

  rotateView: {
    label: 'Burish',
    tip: 'Koʻrinishni burish (faylga taʼsir qilmaydi)',
    icon: 'rotCw',
    inReadOnly: true,
    run: ({ view }) => {
      view.rotate(90)
      toast(_t('Koʻrinish burildi. Fayl oʻzgarmadi'), 3000)
    },
  },
  singlePage: {
    label: 'Bittalab',
    tip: 'Uzluksiz yoki bittalab varaqlash',
    icon: 'pgOne',
    on: ({ view }) => view.isSingle,
    inReadOnly: true,
    run: screen => setSingle(screen, !screen.view.isSingle),
  },
  night: {
    label: 'Tungi rejim',
    tip: 'Tungi oʻqish rejimi',
    icon: 'night',
    on: isNight,
    inReadOnly: true,
    run: () => setNight(!isNight()),
  },
}

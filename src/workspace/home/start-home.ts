// The home screen, section by section, and what starts on it. The order of the sections in the page is also
// that of the keyboard.

import { $, h } from '../../shell/base/dom'
import { about } from '../../shell/frame/about/open-about'
import { APP, dataT } from '../../shell/start/config'
import { _t } from '../../shell/texts/translate'
import { startTroubleNotices } from '../store/trouble-notice'
import { driveSection } from './drive'
import { dropHint, startDropping } from './dropping'
import { startLaunchFile } from './launch-file'
import { startPdfShortcut } from './pdf-tools'
import { recentFiles } from './recent'
import { sampleSection } from './samples'
import type { HomeServices } from './services'
import { startBlock } from './start-block'
import { templateSection } from './template-cards'

/**
 * Nothing is awaited in here, because startLaunchFile has to be reached while the page's script
 * still runs. Called without services, it still builds the page; the parts that depend on them
 * stay away.
 */
export function startHome(services: HomeServices = {}): void {
  document.title = APP.name
  document.body.append(
    startBlock(),
    driveSection(services),
    recentFiles(),
    templateSection(),
    sampleSection(services.samples),
    h('div', { class: 'wrap' }, footer()),
    dropHint(),
  )
  // The box is made by the start block, so it can be found only after the sections are in the
  // page. Without a cloud it stays empty.
  const cloudBox = $('#cloudBox')
  if (cloudBox) services.cloud?.mountWidget(cloudBox, { size: 22 })
  startTroubleNotices()
  startPdfShortcut()
  startDropping()
  startLaunchFile(services)
}

/**
 * Its button opens the same window as the one in the band, under an id of its own because both
 * stand in one page.
 */
const footer = (): HTMLElement =>
  h(
    'footer',
    { class: 'foot' },
    h('span', null, `© ${APP.year} ${dataT(APP.author)}`),
    h('button', { type: 'button', id: 'aboutFoot', class: 'btn', onclick: about }, _t('Dastur haqida')),
  )

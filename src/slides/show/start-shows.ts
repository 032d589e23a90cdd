// The ways into a show: from a command, with a second screen, as that second screen, and by a file that is a show.

import { normalizeDeck } from '../../deck/cleaning/normalize'
import type { KeptDocument } from '../../editor/document/keep-document'
import { native } from '../../shell/base/native'
import { holdCurtain } from '../../shell/start/curtain'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { Store } from '../../workspace/store/documents'
import type { CommandTable } from '../stage/commands'
import type { Stage } from '../stage/stage'
import type { RunningShow, ShowStart } from './run-show'
import { audienceLink, speakerLink } from './speaker/browser-screens'

export interface Shows {
  commands: CommandTable
  /** Shows on a second screen what the speaker's window drives. */
  startAudience(): Promise<void>
  /** Plays the deck when its file was picked just now and is a show file. */
  startShowFile(): void
}

/** A show file that was opened longer ago is there to be changed. In ms. */
const JUST_PICKED = 15_000

const scripts = () => import('./run-show')

export function createShows(stage: Stage, kept: Pick<KeptDocument<'slides'>, 'record' | 'autosave'>): Shows {
  let running: RunningShow | undefined

  /** Undefined while another show runs. */
  async function start(more: Omit<ShowStart, 'deck'>): Promise<RunningShow | undefined> {
    stage.hooks.endText()
    const { runShow } = await scripts()
    if (running) return undefined
    running = runShow({
      deck: stage.deck,
      ...more,
      stopped(at) {
        running = undefined
        stage.goTo(at)
        more.stopped?.(at)
      },
    })
    return running
  }

  async function present(at: number): Promise<void> {
    if (running) return
    const link = native() ? native()?.present : speakerLink()
    const show = await start({ at, role: 'presenter', link })
    if (!show) return
    if (!link?.open) return tellOneScreen()
    try {
      const id = await storedId()
      const opened = running === show ? await link.open({ id, from: at }) : undefined
      if (opened?.ok) toast(_t('Tomoshabinlar uchun namoyish ikkinchi ekranda'), 3000)
      else if (opened?.reason === 'one') tellOneScreen()
      else if (opened?.reason === 'blocked')
        toast(_t('Brauzer tomoshabinlar oynasini ochmadi. Unga ruxsat berib, qayta boshlang.'), 4500)
    } catch (error) {
      link.close?.()
      console.warn('The second screen could not be opened', error)
    }
  }

  /** The other window opens the deck from the store. */
  async function storedId(): Promise<string> {
    if (!kept.record) kept.autosave.touch()
    await kept.autosave.saveNow()
    if (!kept.record) throw new Error('The deck has no record')
    return kept.record.id
  }

  return {
    commands: {
      showFromStart: {
        label: 'Boshidan namoyish',
        short: 'Boshidan',
        icon: 'play',
        keys: 'F5',
        keysIn: 'page',
        inReadOnly: true,
        run: () => start({ at: 0 }),
      },
      showFromCurrent: {
        label: 'Joriy slayddan namoyish',
        short: 'Joriy\nslayddan',
        icon: 'playCur',
        keys: 'Shift+F5',
        keysIn: 'page',
        inReadOnly: true,
        run: ({ cur }) => start({ at: cur }),
      },
      presenter: {
        label: 'Maʼruzachi rejimi (eslatmalar, taymer)',
        short: 'Maʼruzachi\nrejimi',
        icon: 'presenter',
        keys: 'Alt+F5',
        keysIn: 'page',
        inReadOnly: true,
        run: ({ cur }) => present(cur),
      },
    },
    async startAudience() {
      // The second screen never sees the editor.
      const lift = holdCurtain()
      const address = new URLSearchParams(location.search)
      const stored = Store.get(address.get('id') ?? '', 'slides')
      const [record] = await Promise.all([stored, scripts()]).finally(lift)
      if (!record?.deck) return toast(_t('Taqdimot topilmadi'))
      stage.open(normalizeDeck(record.deck))
      const at = Math.min(stage.deck.slides.length - 1, Math.max(0, Number(address.get('from')) || 0))
      const link = native()?.present ?? audienceLink()
      await start({ at, role: 'audience', link, stopped: () => window.close() })
    },
    startShowFile() {
      const { record } = kept
      if (!record?.slideShow || new URLSearchParams(location.search).has('noshow')) return
      if (Date.now() - (record.updated ?? 0) >= JUST_PICKED) return
      record.slideShow = false
      kept.autosave.touchLocal()
      setTimeout(async () => {
        await start({ at: 0 })
        toast(_t('Namoyish fayli ochildi. Tahrirlash uchun Esc tugmasini bosing.'), 5000)
      }, 300)
    },
  }
}

/** A projector that repeats this screen shows the notes too. */
const tellOneScreen = (): void =>
  toast(
    _t(
      'Ikkinchi ekran topilmadi. Proyektor shu ekranni takrorlayotgan boʻlsa, eslatmalarni hamma koʻradi: namoyishni F5 bilan boshlang.',
    ),
    7000,
  )

/** The page is the second screen of a show. */
export const isAudience = (): boolean => new URLSearchParams(location.search).get('show') === 'audience'
